#pragma once
#include "base/SingletonComponent.h"
#include "present/beginner/BeginnerMissionRecords.h"

namespace Tessmoor::Rix::BeginnerMission {

class BeginnerMissionNode;

/// The guided missions as the server last told them, in its order.
class BeginnerMissionDataManager : public SingletonComponent<BeginnerMissionDataManager> {
 public:
  using GetBeginnerMissionDataResponse = BeginnerMission::GetBeginnerMissionDataResponse;
  using ReceiveRewardRequest = BeginnerMission::ReceiveRewardRequest;
  using ReceiveRewardRequestResponse = BeginnerMission::ReceiveRewardRequestResponse;

  Task<bool> DonwloadBeginnerMissionData();  // sic
  Task<> ReadStory();
  /// Collects the reward of the row's mission and shows what has changed.
  Task<> ReceiveReward(Ref<BeginnerMissionNode> node);
  void OnTaskError(std::exception_ptr) override;

  const std::vector<BeginnerMissionData>& GetBeginnerMissionDataArray() const { return m_BeginnerMissionDataList; }
  bool GetReadStory() const { return m_ReadStory; }
  int32_t GetFirstMStoryId() const { return m_FirstMStoryId; }
  int32_t GetAllClearMStoryId() const { return m_AllClearMStoryId; }
  int64_t GetAllClearMCharaId() const { return m_AllClearMCharaId; }
  const std::string& GetAllClearCharaName() const { return m_AllClearCharaName; }
  const std::string& GetAllClearCharaTalk() const { return m_AllClearCharaTalk; }

 private:
  std::vector<BeginnerMissionData> m_BeginnerMissionDataList;
  bool m_ReadStory = false;
  int32_t m_FirstMStoryId = 0;
  int32_t m_AllClearMStoryId = 0;
  // Who speaks when nothing is left to do.
  int64_t m_AllClearMCharaId = 0;
  std::string m_AllClearCharaName;
  std::string m_AllClearCharaTalk;
};

}  // namespace Tessmoor::Rix::BeginnerMission
