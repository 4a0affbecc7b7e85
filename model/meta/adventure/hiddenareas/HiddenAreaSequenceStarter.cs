namespace Corvel.Model.Adventure.HiddenAreas;

/// <summary>What sets a sequence off.</summary>
public enum HiddenAreaSequenceStarter
{
    None = 0,
    QuestCompleted = 1,
}
