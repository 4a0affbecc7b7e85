/*
 * Checks how FakeContent resolves an Id without being told its kind, and which picture an item
 * gets. The fake supplies one known item for each of the kinds listed.
 */
namespace Corvel.Model.Tests.Content;

public sealed class ItemLookupTests
{
    readonly FakeContent content = new();

    [Theory]
    [InlineData("Gold", ItemType.Currency)]
    [InlineData("Marta", ItemType.Character)]
    [InlineData("Marta_Shard", ItemType.Shard)]
    [InlineData("Bread", ItemType.ResourceGenerator)]
    [InlineData("Apron", ItemType.Equipment)]
    [InlineData("Basket", ItemType.LootDrop)]
    public void AnIdTellsWhatKindOfItemItIs(string id, ItemType type)
    {
        Assert.Equal(type, content.GetItemTypeWithDefinitionId(id));
        Assert.True(content.ItemIdExists(id));
        // Characters are the one kind here without a flying effect path.
        Assert.Equal(type != ItemType.Character, content.TryGetFlyingEffectPath(id, out _, out _));
    }

    /// <summary>
    /// The missing icon stands in for kinds such as TaskProgress that have no picture of their own.
    /// An unknown currency is an error instead, so a mistyped Id does not hide behind a
    /// placeholder.
    /// </summary>
    [Fact]
    public void UnknownItemsAreNamedAndThingsWithoutAPictureGetTheMissingOne()
    {
        Assert.False(content.ItemIdExists("Dragon"));
        Assert.Equal("No ItemType found for Id Dragon", Assert.Throws<InvalidOperationException>(() => content.GetItemTypeWithDefinitionId("Dragon")).Message);
        Assert.Equal("UI_Common[Icon_Missing]", content.GetItemIconPath("Dragon", ItemType.TaskProgress));
        Assert.Throws<InvalidOperationException>(() => content.GetItemIconPath("Dragon", ItemType.Currency));
    }
}
