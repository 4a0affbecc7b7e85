namespace Corvel.Client.Tests.Screens;

public sealed class SummonTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AHeroCostsGemsAndStaysAndWithoutThemNobodyComes()
    {
        game.Enter();
        game.Touch("Summon");
        game.Until(() => PopupController.IsPopupOpen("MessagePopup") && !PopupController.TransitionActive);
        game.GoBack();
        game.OpenMission(4);
        game.Play(1);

        game.TouchUntil("Summon", "BasementState");
        game.Touch("Ten");
        game.Until(() => PopupController.IsPopupOpen("MessagePopup") && !PopupController.TransitionActive);
        Assert.Contains("Diamonds 800", World.FindObject("Message")!.Get<Text>()!.Value);
        Assert.Equal((5, 100), Owned());
        game.GoBack();

        game.Touch("One");
        game.Play(1);
        Assert.Equal((6, 0), Owned());

        game.Quit();
        game.Start();
        game.Enter();
        Assert.Equal((6, 0), Owned());
    }

    (int Heroes, long Gems) Owned() => (game.Player.MainInventory.Characters.Count(), game.Player.MainInventory.GetAmountWithDefinitionId("Diamonds"));
}
