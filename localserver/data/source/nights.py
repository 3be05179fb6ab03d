"""What is told before the stages of the characters' quests, and after some: in nights/ a text for each of them,
written as in stories.py."""

from pathlib import Path

NIGHTS = ''.join('\n' + text.read_text(encoding='utf-8') for text in sorted(Path(__file__).with_suffix('').glob('*.txt')))
