namespace Corvel.Model.Tests.Player;

using Corvel.Model.Inventory.SupportCommands;

/// <summary>A player with seven heroes, one of them in a veil, and 100 gold.</summary>
public sealed class SupportRemovalTests
{
    readonly PlayerSession session = new();

    public SupportRemovalTests()
    {
        for (var i = 0; i < 5; i++) session.Run(context => session.Inventory.Receive(
            InventoryParser.CreateInventoryFromString("Character{Marta(1)}", context.ContentManager, context.ModelService, null)));
    }

    [Theory]
    [InlineData("currency:Gold", -10, 90, 7, "")]
    [InlineData("Currency:Gold", 900, 0, 7, "Found 100 out of 900 Currency items with id: Gold. 800 are missing.")]
    [InlineData("Level:1, Character:Marta", 3, 100, 5, "because player has 5 characters or less!")]
    [InlineData("Character:Marta, Rarity:Great", 1, 100, 7, "Found 0 out of 1 Character items with id: Marta. Rarity was Great. level was not specified.")]
    [InlineData("Gold", 1, 100, 7, "property Gold did not have a separator (:)")]
    [InlineData("Currency:Gold", 0, 100, 7, "parameter cannot be zero.")]
    public void WhatIsFoundGoesAndTheRestIsLogged(string search, long amount, long gold, int heroes, string logged)
    {
        Remove(new RemovePlayerItemsSupportCommand(session.Player, search, amount));
        Assert.Equal((gold, heroes), (session.Inventory.GetAmountWithDefinitionId("Gold"), session.Inventory.Characters.Count()));
        Assert.Contains(logged, string.Join('\n', session.Services.Log.Entries));
    }

    /// <summary>Whoever goes leaves the clothes, and clothes that go leave their wearer.</summary>
    [Theory]
    [InlineData("Character:Agnes", 1)]
    [InlineData("Equipment:Veil", 0)]
    public void ClothesAreTakenOffFirst(string search, int veils)
    {
        var agnes = (InventoryItem)session.Inventory.Characters.Single(hero => hero.DefinitionId == "Agnes");
        var veil = session.Give("Veil");
        session.Run(_ => agnes.SetEquipmentAtSlot(veil.EquipmentSlot, veil));
        Remove(new RemovePlayerItemsSupportCommand(session.Player, search, 1));
        Assert.Equal((veils, false, false), (session.Inventory.Entries.Count(item => item.DefinitionId == "Veil"), veil.IsEquipped, agnes.HasEquippedItems));
    }

    void Remove(SupportCommand command) => session.Send(command);
}
