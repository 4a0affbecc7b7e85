namespace Corvel.Model.Story;

public enum StoryMissionType
{
    Normal = 0,
    Boss = 1,
    Final = 2,
}
