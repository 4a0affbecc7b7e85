/*
 * Checks an inventory put together from several sources behind a filter. The filter narrows the
 * list of characters, but lookups by reference or definition id still reach the hidden ones.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class CompoundInventoryTests
{
    [Fact]
    public void AFilterHidesCharactersButLetsThemBeFound()
    {
        var session = new PlayerSession();
        var guests = new InventoryItemCollection();
        // The session's inventory is added twice on purpose: Marta must still be listed only once,
        // ahead of the guest from the other source.
        var inventory = new CompoundInventory()
            .WithSource(session.Inventory).WithSource(guests).WithSource(session.Inventory)
            .SetFilter(character => character.DefinitionId == "Marta");
        var (marta, agnes) = (session.Inventory.FindInventoryItem("Marta")!, session.Inventory.FindInventoryItem("Agnes")!);
        var guest = new InventoryItem { RefId = 99 };
        guest.InitCharacterWithDefinition(session.Content.GetCharacterUpgradeProvider().GetDefinition("Marta"), session.Content.GetCharacterUpgradeProvider());
        guests.AddCharacter(guest);

        Assert.Equal([marta, guest], inventory.Characters);
        Assert.Same(agnes, inventory.GetCharacterByRefId(agnes.RefId));
        Assert.Equal([agnes], inventory.FindCharactersByDefinitionId("Agnes"));
        // An unknown reference id throws instead of giving null.
        Assert.Throws<ArgumentException>(() => inventory.GetCharacterByRefId(12345));
        Assert.Throws<NotSupportedException>(inventory.CreateTransaction);
    }
}
