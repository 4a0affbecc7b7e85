/*
 * Checks the text form of item lists, Type{Id(Amount)}. Read turns the parsed items back into a
 * short text, so one string shows types, ids, amounts and order.
 */
namespace Corvel.Model.Tests.Rules;

public sealed class ItemParserTests
{
    static string Read(string text) => string.Join(
        " ", ItemParser.ParseToItemDefinitions<InventoryItemData>(text).Select(item => $"{item.ItemTypeString}.{item.Id}:{item.Amount}"));

    [Theory]
    [InlineData("Currency { Gold(100), Gems( -5 ) }; Character { Hero_A(1) }", "Currency.Gold:100 Currency.Gems:-5 Character.Hero_A:1")]
    [InlineData("A{x(1)}B{y(2)z(3)};A{w(4)}", "A.x:1 B.y:2 B.z:3 A.w:4")]
    [InlineData(";;A{,x(1),,};", "A.x:1")]
    [InlineData("A{,}", "")]
    public void SeparatorsMayBeDoubledOrLeftOut(string text, string expected) => Assert.Equal(expected, Read(text));

    /// <summary>
    /// The 20-digit number has the right form but exceeds long.MaxValue, so it passes the pattern
    /// and fails only when it is converted, with another message.
    /// </summary>
    [Theory]
    [InlineData(" ", "ItemParser regex failure")]
    [InlineData("A{}", "ItemParser regex failure")]
    [InlineData("A{x(1)", "ItemParser regex failure")]
    [InlineData("A{x(1.5)}", "ItemParser regex failure")]
    [InlineData("A{x(-)}", "ItemParser regex failure")]
    [InlineData("A{x(1)}}", "ItemParser regex failure")]
    [InlineData("A{x(12345678901234567890)}", "Populate error: Can't parse 12345678901234567890 to long")]
    public void WrongTextsAreRefused(string text, string message) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(() => Read(text)).Message);

    /// <summary>
    /// xUnit can apply a timeout to an asynchronous test, hence Task.Run. A pattern that backtracks
    /// over the long runs would exceed the five seconds.
    /// </summary>
    [Fact(Timeout = 5000)]
    public Task ALongWrongTextIsRefusedAtOnce() =>
        Task.Run(() => Assert.Throws<InvalidOperationException>(() => Read("A{" + new string(' ', 100_000) + new string('x', 100_000))));
}
