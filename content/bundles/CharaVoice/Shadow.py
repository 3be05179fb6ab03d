"""The shadow flees from battle as a character, and keeps its voice."""
import pathlib

LINES = pathlib.Path(__file__).with_name("1000016000")

FILES = {f"960000/{line.stem}.wav": line.read_bytes() for line in LINES.glob("*.opus")}
