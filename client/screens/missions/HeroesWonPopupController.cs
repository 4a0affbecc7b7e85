namespace Corvel.UI.Missions;

/// <summary>Shows heroes who came with a victory by the cards of a call. It pays nothing: they are the player's already.</summary>
public sealed class HeroesWonPopupController : PopupController
{
    [Setting] GachaAnimationSequenceController _cards = null!;

    public override void InitializePopup()
    {
        base.InitializePopup();
        _cards.StartSpawningCardsSequence((GachaResultsViewModel)DataContext!.ViewModelInstance!);
    }

    public void Leave(CollectGachaResultsClientCommand command) => ClosePopup(null);
}
