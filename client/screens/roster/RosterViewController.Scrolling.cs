namespace Corvel.UI.RosterView;

public sealed partial class RosterViewController : ICorvelCharacterScrollListController
{
    public void ScrollCharacterRosterTo(string characterDefinitionId, bool scrollToHighestLevelInstance)
    {
        var characters = _viewModel!.Characters.ToList();
        var copies = characters.Where(character => character.DefinitionId == characterDefinitionId);
        if ((scrollToHighestLevelInstance ? copies.MaxBy(copy => copy.Level) : copies.MinBy(copy => copy.Level)) is not { } wanted) return;
        var list = Owner.InChildren<CorvelScrollList>()!;
        list.ScrollContentTo(characters.IndexOf(wanted));
        // A hand may point at the card in this very frame.
        list.ReorderItemsByPos().Forget();
    }
}
