/*
 * Checks where links into the game lead: one given at start, one that arrives while the game is
 * open, one to a place that is still locked, and the parsing of a link by itself. A link passed to
 * Start takes effect when Play is touched in MainState, while one given to GameStart.Follow needs
 * no touch but waits until a fight is over. Where the player ends up is read from the game's
 * state.
 */
namespace Corvel.Client.Tests.Screens;

public sealed class WayTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ALinkOpensItsPlaceAndEscapeLeadsHomeAndNoFurther()
    {
        // The lower-case place, the trailing slash and the query must not keep the link from
        // reaching RosterState.
        game.Start("brenmoor://game/heroes/?from=mail").Until(() => game.State == "MainState");
        game.Play(1);
        game.TouchUntil("Play", "RosterState");

        game.Touch("RosterHero_0");
        game.Until(() => game.State == "CharacterDetailsState");
        game.Play(3);
        game.GoBack();
        Assert.Equal("RosterState", game.State);
        game.GoBack();
        Assert.Equal("StoryState", game.State);
        // StoryState is already home, so this step back must change nothing.
        game.GoBack();
        Assert.Equal("StoryState", game.State);
    }

    /// <summary>Mail and web pages put things behind a link, and people type them.</summary>
    [Theory]
    [InlineData("https://brenmoor.example/game/Heroes?from=mail", "Heroes")]
    [InlineData("brenmoor://game/Heroes/#top", "Heroes")]
    [InlineData("https://brenmoor.example/game/?from=/game/Heroes", "Story")]
    [InlineData("https://brenmoor.example", "Story")]
    public void WhatStandsBehindALinkDoesNotCount(string link, string target) => Assert.Equal(target, DeeplinkHandler.GetDeeplinkTargetId(link));

    [Fact]
    public void ALinkToALockedPlaceTellsWhatOpensIt()
    {
        game.Start("brenmoor://game/Summon").Until(() => game.State == "MainState");
        game.Play(1);
        // Mission 4 is not open yet, so the same touch leads to StoryState with a message instead
        // of BasementState.
        game.TouchUntil("Play", "StoryState");
        Assert.True(PopupController.IsPopupOpen("MessagePopup"));
        game.OpenMission(4);
        game.Quit();

        game.Start("brenmoor://game/Summon").Until(() => game.State == "MainState");
        game.Play(1);
        game.TouchUntil("Play", "BasementState");
        game.GoBack();
        Assert.Equal("StoryState", game.State);
        game.AssertIsWell();
    }

    /// <summary>The player touches a link outside while the game is open.</summary>
    [Fact]
    public void ALinkWaitsForTheEndOfAFightAndIsFollowedOnce()
    {
        game.Start().Enter();
        game.OpenMission(4);
        GameStart.Follow("brenmoor://game/Summon");
        game.Until(() => game.State == "BasementState");
        game.Play(2);
        // The link has been used up: going back leads home, and the next touch on Play opens a
        // mission, not the summoning place again.
        game.GoBack();
        Assert.Equal("StoryState", game.State);

        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Fight", "CombatState");
        // Two links arrive during one fight. Neither may interrupt it, and the later one counts:
        // the player ends in RosterState, not in BasementState.
        GameStart.Follow("brenmoor://game/Summon");
        GameStart.Follow("brenmoor://game/Heroes");
        game.Play(3);
        Assert.Equal("CombatState", game.State);
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("StoryState")).Forget();
        game.Until(() => game.State == "RosterState");
    }

    [Fact]
    public void ALinkToTheClubBossLetsWhoeverIsAloneFoundAClub()
    {
        game.Start().Enter();
        game.OpenMission(5, chapter: 3);
        game.Quit();

        game.Start("brenmoor://game/ClubBoss").Until(() => game.State == "MainState");
        game.Play(1);
        game.Touch("Play");
        // The state can be reached before its button exists, so both are awaited.
        game.Until(() => game.State == "ClubState" && World.FindObject("FoundIt") is not null);
        game.Play(1);
        game.Touch("FoundIt");
        game.Until(() => game.Player.IsInClub);
        game.AssertIsWell();
    }
}
