namespace Corvel.Client.Tests.App;

using Corvel.Client.Tests.App.Boot;

/// <summary>Many who sit at a desk press everything twice.</summary>
public sealed class DoubleClickTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ALetterStaysOpenUntilTheNextTouchBesideIt()
    {
        game.Until(() => World.FindObject("OpenNews") is { ActiveInTree: true });
        game.Play(1);
        var letter = PlaceOf("OpenNews");
        TouchTwice(letter);
        Assert.True(PopupController.IsPopupOpen("News"));
        Touch(letter);
        game.Play(1);
        Assert.False(PopupController.IsPopupOpen("News"));
    }

    [Fact]
    public void TheCogSwitchesNothingOff()
    {
        game.Enter();
        game.Until(() => !PopupController.TransitionActive);
        TouchTwice(PlaceOf("Settings"));
        Assert.True(PopupController.IsPopupOpen("Settings"));
        Assert.Equal((true, true), (SoundSettingsHelper.MusicEnabled, SoundSettingsHelper.SfxEnabled));
    }

    /// <summary>Each of these buttons lies where another one is seen next, which would pay, fight or lead on.</summary>
    /// <param name="seen">Stands on what comes next, and nothing lies over it.</param>
    [Theory]
    [InlineData("New", "Heroes RosterHero_0 Head", "Close", "LevelUp")]
    [InlineData("OnTrack", "Town Inn", "Road", "Climb")]
    [InlineData("AllOpen", "Town TownHall", "Fight", "Fighter")]
    [InlineData("New", "Inbox", "Back", "Play")]
    [InlineData("New", "Settings Profile", "Back", "Profile")]
    [InlineData("AllOpen", "Town ClubRooms", "Edit", "KeepIt")]
    [InlineData("AllOpen", "Town ClubRooms", "Leave", "Cancel")]
    public void WhatComesNextIsNotPressed(string player, string way, string button, string seen)
    {
        PlayerDesk.Open().BeginAs(PreparedPlayer.Find(player));
        game.EnterQuietly();
        foreach (var step in way.Split(' '))
        {
            game.Touch(step);
            game.Play(3);
        }
        var coins = Coins;
        TouchTwice(PlaceOf(button), .3);
        game.Play(3);
        Assert.Equal((true, coins), (InstalledGame.CanTouch(seen), Coins));
    }

    long Coins => game.Player.MainInventory.GetAmountWithDefinitionId("Coins");

    static System.Numerics.Vector2 PlaceOf(string name)
    {
        var button = World.FindAll<Button>().First(button => button.Owner.Name == name).Owner;
        return button.InParents<Canvas>()!.ToScreen(button.WorldPosition);
    }

    void TouchTwice(System.Numerics.Vector2 place, double pause = .15)
    {
        Touch(place);
        game.Play(pause);
        Touch(place);
        game.Play(1);
    }

    void Touch(System.Numerics.Vector2 place)
    {
        Pointers.Current.Press(place);
        Pointers.Current.Release(place);
        game.Play(.02);
    }
}
