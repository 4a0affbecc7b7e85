namespace Corvel.UI.BrenmoorHero;

/// <summary>Tells once what has begun, and leads there. The heroes' page lies below, since its sign leads there from then on.</summary>
public sealed class BrenmoorHeroTutorialPopupController : InformationPopupController
{
    public void OnGoToBrenmoorHeroView(ChooseBrenmoorHeroClientCommand command)
    {
        ClosePopup(null);
        StateMachine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("RosterState").WithPath("BrenmoorHeroState")).Forget();
    }
}
