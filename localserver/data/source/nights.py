"""What is told before the stages of the characters' quests, written as in stories.py."""

NIGHTS = ''
