/*
 * Checks how ThaiFontAdjuster swaps Thai signs for private-use forms according to the signs beside
 * them.
 */
namespace Corvel.Client.Tests.UI.Localization;

public sealed class ThaiFontAdjusterTests
{
    /// <summary>
    /// A mark without a letter stays. U+0E33 is split after U+0E1B but not after U+0E01, and U+0E10
    /// changes itself, not its mark.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("lamp 3", "lamp 3")]
    [InlineData("\u0e48", "\u0e48")]
    [InlineData("\u0e1b\u0e34", "\u0e1b\uf701")]
    [InlineData("\u0e1b\u0e48", "\u0e1b\uf705")]
    [InlineData("\u0e01\u0e48", "\u0e01\uf70a")]
    [InlineData("\u0e1b\u0e34\u0e48", "\u0e1b\uf701\uf713")]
    [InlineData("\u0e1b\u0e49\u0e33", "\u0e1b\uf711\uf714\u0e32")]
    [InlineData("\u0e01\u0e48\u0e33", "\u0e01\u0e48\u0e33")]
    [InlineData("\u0e0e\u0e38", "\u0e0e\uf718")]
    [InlineData("\u0e10\u0e38", "\uf700\u0e38")]
    [InlineData("\u0e01\u0e38\u0e48", "\u0e01\u0e38\uf70a")]
    public void MarksStandWhereTheirNeighboursLeaveRoom(string text, string expected) =>
        Assert.Equal(expected, ThaiFontAdjuster.Adjust(text));
}
