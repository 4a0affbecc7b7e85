namespace Corvel.Model.BulletinBoard;

/// <summary>A quest for which heroes are away for some time.</summary>
public interface ITimedQuest
{
    int QuestLevel { get; }
}
