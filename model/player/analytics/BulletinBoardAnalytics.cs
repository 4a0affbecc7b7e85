/*
 * Turns the notice board and its errands into analytics records. Each view copies the watched
 * values into a Snapshot; RecordSnapshot writes the present state, and RecordChange compares the
 * earlier copy with it. For the board both methods write the same two fields, while an errand's
 * slot, level, rewards and requirements are written in full only by RecordSnapshot, since just its
 * state and its characters are compared.
 */
namespace Corvel.Model;

using System.Runtime.CompilerServices;

/// <summary>Reports how the notice board grows and when it gets new errands.</summary>
public sealed class BulletinBoardModelAnalytics(BulletinBoardModel board)
    : Analyzable<BulletinBoardModel, BulletinBoardModelAnalytics.Snapshot>(board)
{
    public readonly record struct Snapshot(int BoardLevel, long LastRefreshTimestamp);

    protected override Snapshot GetCopy(BulletinBoardModel actual) => new(actual.BoardLevel, actual.LastRefreshTimestamp);

    protected override void RecordSnapshot()
    {
        recordable.RecordField("BoardLevel", actual.BoardLevel);
        recordable.RecordField("LastRefreshTimestamp", actual.LastRefreshTimestamp);
    }

    protected override void RecordChange()
    {
        recordable.RecordChange("BoardLevel", copy.BoardLevel, actual.BoardLevel);
        recordable.RecordChange("LastRefreshTimestamp", copy.LastRefreshTimestamp, actual.LastRefreshTimestamp);
    }

    protected override bool HasObject(BulletinBoardModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);
}

/// <summary>Reports what an errand asks for, and who leaves for it.</summary>
public sealed class BulletinBoardQuestAnalytics(BulletinBoardQuest quest)
    : Analyzable<BulletinBoardQuest, BulletinBoardQuestAnalytics.Snapshot>(quest)
{
    public readonly record struct Snapshot(QuestState State, string SelectedCharacters);

    /// <summary>
    /// The ref ids are joined into one text, such as "12, 40", because a record struct would
    /// compare a list by reference and miss a change made inside it. The same characters in another
    /// order count as a change.
    /// </summary>
    protected override Snapshot GetCopy(BulletinBoardQuest actual) =>
        new(actual.QuestState, string.Join(", ", actual.SelectedCharacters.Select(selection => selection.CharacterRefId)));

    protected override void RecordSnapshot()
    {
        recordable.RecordField("QuestSlot", actual.QuestSlot);
        recordable.RecordField("QuestLevel", actual.QuestLevel);
        recordable.RecordField("QuestState", actual.QuestState);
        recordable.RecordField("RewardsId", actual.RewardsId);
        recordable.RecordField("FactionRequirements", string.Join(", ", actual.Requirements.Factions));
        recordable.RecordField("RarityRequirements", string.Join(", ", actual.Requirements.Rarities));
        recordable.RecordField("SelectedCharacterIds", GetCopy(actual).SelectedCharacters);
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        var hasMoved = recordable.RecordChange("QuestState", copy.State, present.State);
        // The |= operator still runs its right side when hasMoved is already true, so a change of
        // characters is recorded along with a change of state.
        hasMoved |= recordable.RecordChange("SelectedCharacters", copy.SelectedCharacters, present.SelectedCharacters);
        // The changed values alone do not tell which errand they belong to, so the slot is added,
        // but only when something has changed.
        if (hasMoved) recordable.RecordField("QuestSlot", actual.QuestSlot);
    }

    protected override bool HasObject(BulletinBoardQuest other) => ReferenceEquals(actual, other);

    /// <summary>
    /// Hashes by object identity, in keeping with the reference comparison in HasObject.
    /// </summary>
    protected override int HashCode() => RuntimeHelpers.GetHashCode(actual);
}
