#pragma once
#include "Prelude.h"
// After Prelude.h:
#include <gmock/gmock.h>
#include <gtest/gtest.h>
