namespace Corvel.UI.RosterView;

public sealed partial class RosterViewController : ICorvelCharacterScrollListController
{
    public void ScrollCharacterRosterTo(string characterDefinitionId, bool scrollToHighestLevelInstance)
    {
        var characters = _viewModel!.Characters.ToList();
        var copies = characters.Where(character => character.DefinitionId == characterDefinitionId);
        if ((scrollToHighestLevelInstance ? copies.MaxBy(copy => copy.Level) : copies.MinBy(copy => copy.Level)) is { } wanted)
            Owner.InChildren<CorvelScrollList>()!.ScrollContentTo(characters.IndexOf(wanted));
    }
}
