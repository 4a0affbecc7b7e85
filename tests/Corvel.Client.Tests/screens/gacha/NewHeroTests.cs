/*
 * Reveals two cards of the same hero in either order and checks that only the one turned over
 * first counts as new.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.UI.Meta;

public sealed class NewHeroTests
{
    /// <summary>The player chooses which card to turn over first.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void OfTwoAlikeWhoeverTurnsOverFirstIsNew(int first, int second)
    {
        // Add returns true only the first time an id is put in. The view model must ask at Reveal:
        // had it asked while being built, the first card would be new in both rows, and the second
        // row would fail.
        var known = new HashSet<string>();
        var results = new GachaResultsViewModel(new Arena(ShippedContent.Load()).CreateTeam(["Hero_PipMarrow", "Hero_PipMarrow"], 1), hero => known.Add(hero.DefinitionId));
        results.Reveal(results.RewardItems[first]);
        results.Reveal(results.RewardItems[second]);
        Assert.Equal((true, false), (results.RewardItems[first].IsNew, results.RewardItems[second].IsNew));
    }
}
