namespace Corvel.Model.Adventure.HiddenAreas;

/// <summary>The areas of a campaign that are not to be seen from the start, and what will uncover them.</summary>
public interface IHiddenAreasModel : IModel
{
    /// <summary>Some areas appear when a quest is done: the map plays the sequence that shows it.</summary>
    void HandleQuestCompleted(string questId);

    IReadOnlyList<string> GetPendingQuestCompletedSequenceIds();

    /// <summary>An area of the present stage.</summary>
    AlteredArea RevealArea(string areaId);

    IReadOnlyList<AlteredArea> FindAlteredAreas(string stageId);

    void RemovePendingQuestCompletedSequence(string sequenceId);

    AlteredArea GetAlteredArea(string areaId, string stageId);
}

/// <summary>An area of a stage as it is in this campaign now.</summary>
public sealed record AlteredArea(string Id, AlteredAreaState State, List<TileIndex> Coordinates);
