/*
 * Foes are far ahead only with both a gap of five levels and a large enough share: 20 against 25
 * counts, 32 against 37 does not.
 */
namespace Corvel.Client.Tests.Screens;

public sealed class OddsTests
{
    [Theory]
    [InlineData(1, 42, true)]
    [InlineData(1, 6, true)]
    [InlineData(1, 5, false)]
    [InlineData(6, 8, false)]
    [InlineData(20, 25, true)]
    [InlineData(32, 37, false)]
    [InlineData(22, 33, false, GameplayMode.Portal)]
    public void FoesAreFarAheadByAShareAndByFiveLevelsButNotBehindTheGate(int team, int foes, bool isHopeless, GameplayMode mode = GameplayMode.Story) =>
        Assert.Equal(isHopeless, Odds.AreFarAhead(foes, team, mode));
}
