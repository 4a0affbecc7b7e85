namespace Corvel.UI.BrenmoorHero;

/// <summary>Tells once what has begun, and leads there.</summary>
public sealed class BrenmoorHeroTutorialPopupController : InformationPopupController
{
    public void OnGoToBrenmoorHeroView(ChooseBrenmoorHeroClientCommand command)
    {
        ClosePopup(null);
        StateMachine.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("BasementState").WithPath("BrenmoorHeroState")).Forget();
    }
}
