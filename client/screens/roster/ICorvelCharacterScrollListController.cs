namespace Corvel.UI.RosterView;

/// <summary>A screen with a list of heroes that can be scrolled to one of them.</summary>
public interface ICorvelCharacterScrollListController
{
    /// <param name="scrollToHighestLevelInstance">Of several copies the strongest one, else the weakest.</param>
    void ScrollCharacterRosterTo(string characterDefinitionId, bool scrollToHighestLevelInstance);
}
