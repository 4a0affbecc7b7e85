/*
 * Checks how the versions of one ability are presented at a given hero level: version id, stars,
 * unlock text, news mark and lock. Two tests ask a view helper built on the shipped content and
 * texts, and the last one builds the whole page view model over a new player session. The expected
 * ids, levels and phrases are those of the shipped content, so a change there can break these
 * tests too.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Tests;
using Corvel.UI;

/// <summary>Bram's Bread Shovel comes with level 1, and gets better at 10 and 25.</summary>
public sealed class AbilityUnlockTests
{
    /// <summary>
    /// Versions start at levels 1, 10 and 25, so level 15 reaches two of three stars and names 25
    /// as the next step. News needs both a level-up and a level at which a version starts: 15 with
    /// a level-up is none, and neither is 25 without one.
    /// </summary>
    [Theory]
    [InlineData(0, false, "LoafPeel_1", 0, "From level 1", false)]
    [InlineData(1, true, "LoafPeel_1", 1, "Better at level 10", true)]
    [InlineData(15, true, "LoafPeel_2", 2, "Better at level 25", false)]
    [InlineData(25, true, "LoafPeel_3", 3, "At its best", true)]
    [InlineData(25, false, "LoafPeel_3", 3, "At its best", false)]
    public void TheStarsTellHowFarAnAbilityHasCome(int level, bool didLevelUp, string version, int stars, string next, bool isNews)
    {
        var peel = CreateHelper()
            .GetDisplayedAbilitiesForCharacter("Hero_BramTolliver", level, didLevelUp).Single(ability => ability.Definition.Id.StartsWith("LoafPeel", StringComparison.Ordinal));
        // The lock has no column of its own: it is expected exactly when no star is reached, as at
        // level 0.
        Assert.Equal((version, stars, 3, next, isNews, stars == 0), (peel.Definition.Id, peel.Stars.Count(star => star.IsReached), peel.Stars.Count, peel.UnlocksAtText, peel.IsNews, peel.IsLocked));
    }

    [Theory]
    [InlineData("Hero_NellThorne", 12, "StandInTheGap_3: From level 25", "In the way, Armour, Thorns")]
    [InlineData("Hero_BramTolliver", 25, "", "")]
    public void WhatAnAbilityDoesIsSaidOnceAndSoIsWhatComesNext(string hero, int level, string next, string states)
    {
        var abilities = CreateHelper();
        // Only the first displayed ability is asked for its states, so the order of the hero's
        // abilities matters here.
        Assert.Equal(states, string.Join(", ", abilities.GetDisplayedAbilitiesForCharacter(hero, level, didLevelUp: false)[0].States.Select(state => state.Title)));
        Assert.Equal(next, string.Join(", ", abilities.GetNextVersions(hero, level).Select(ability => $"{ability.Definition.Id}: {ability.UnlocksAtText}")));
    }

    /// <summary>Alone on its page, with a lock, the next version would look like a power that the hero still lacks.</summary>
    [Fact]
    public void APowerThatTheHeroHasIsNotLockedWhereItsNextVersionIsAnnounced()
    {
        var content = ShippedContent.Load();
        var player = new PlayerSession(content: content).Player;
        // The hero keeps the level that a new session gives, which has to be below 10 for
        // LoafPeel_2 to come next.
        var (bram, texts) = (player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").OfType<InventoryItem>().First(), ShippedTexts.Provide(ShippedContent.GetTexts(content)));
        var page = new CharacterDetailsViewModel(new(player.AbilityDefinitionProvider, texts), bram, player.CreateCharacterUpgradeProvider(content), player.MainInventory, texts);
        var next = Assert.Single(page.NextAbility);
        Assert.Equal(("LoafPeel_2", "At level 10:", "From level 10", false), (next.Definition.Id, next.Heading, next.UnlocksAtText, next.IsLocked));
    }

    static AbilityViewHelper CreateHelper()
    {
        var content = ShippedContent.Load();
        return new(new PlayerSession(content: content).Player.AbilityDefinitionProvider, ShippedTexts.Provide(ShippedContent.GetTexts(content)));
    }
}
