/*
 * Checks how equipment is worn, exchanged and upgraded in a player's session. Equip and Upgrade
 * build the commands from the current session and send them, and Refuses demands an exception that
 * contains a given reason. The refusal tests run several commands in a row and look at the state
 * at the end, so a single one that leaves something behind fails them. The content knows two
 * levels for rarity 1, so a piece can be upgraded once.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class EquipmentCommandTests
{
    PlayerSession session = new(content: CreateContent());

    /// <summary>
    /// Looked up at each use, so it still finds the right hero after the session has been replaced.
    /// </summary>
    InventoryItem Marta => session.Inventory.FindInventoryItem("Marta")!;

    [Fact]
    public void ClothesAreChangedAndKept()
    {
        var (first, second) = (session.Give("Apron"), session.Give("Apron"));
        Equip(Marta, first);
        // The slot is taken, and the new piece pushes the old one out without an unequip command.
        Equip(Marta, second);
        Assert.Equal((false, true), (first.IsEquipped, second.IsEquipped));
        Assert.Equal([second], session.Inventory.EquippedItems);

        session = new PlayerSession(session.Save(), CreateContent());
        // The loaded session has objects of its own, so the piece is recognised by its RefId and
        // not by reference.
        Assert.Equal(second.RefId, Assert.Single(Marta.EquippedItems).RefId);
        session.Send(new UnequipItemCommand(Marta, session.Player, EquipmentSlot.Torso));
        Assert.Empty(session.Inventory.EquippedItems);
    }

    [Fact]
    public void RefusedClothesLeaveTheOldOnesOn()
    {
        var (apron, veil) = (session.Give("Apron"), session.Give("Veil"));
        Equip(Marta, apron);

        // The hero who wears the apron is Marta herself: one piece cannot fill two slots of the
        // same hero either.
        Refuses("already equipped on another character Marta", () => Equip(Marta, apron, EquipmentSlot.Head));
        Refuses("Cannot equip equipment Veil on slot Torso for Marta", () => Equip(Marta, veil));
        Refuses("Slot type is not valid for a character", () => Equip(Marta, session.Give("Apron"), EquipmentSlot.None));
        Refuses("Cannot equip a non equipment type Character", () => Equip(Marta, session.Inventory.FindInventoryItem("Agnes")!));
        Assert.Equal((apron, true), (Marta.GetEquipmentAtSlot(EquipmentSlot.Torso), apron.IsEquipped));
    }

    /// <summary>The next level costs 10 gold and 100 points. A piece of the first level is worth 60.</summary>
    [Theory]
    [InlineData(1, 50, 50, 10)]
    [InlineData(2, 0, 0, 20)]
    [InlineData(0, 100, 100, 0)]
    public void AnUpgradeGivesBackWhatIsTooMuch(int pieces, int offered, int held, int left)
    {
        // One piece and 50 tokens make 110 points, 10 too many, so 50 - 50 + 10 = 10 tokens
        // remain. Two pieces make 120 and leave 20; 100 tokens alone fit exactly.
        session.Give("EquipmentUpgradeToken", held);
        var target = session.Give("Apron");

        Upgrade(target, offered, [.. Enumerable.Range(0, pieces).Select(_ => session.Give("Apron"))]);

        // The apron that remains is the target; the pieces offered are used up. Level 2 is the
        // last one in the content, so another upgrade is refused.
        Assert.Equal((2, 90, left, 1), (target.Level, Amount("Gold"), Amount("EquipmentUpgradeToken"), Amount("Apron")));
        Refuses("Item level 2 is maximum level for rarity Good", () => Upgrade(target, 100));
    }

    [Fact]
    public void ARefusedUpgradeCostsNothing()
    {
        session.Give("EquipmentUpgradeToken", 60);
        var (target, piece, worn) = (session.Give("Apron"), session.Give("Apron"), session.Give("Apron"));
        Equip(Marta, worn);

        // 30 tokens and a piece worth 60 make 90 points.
        Refuses("Provided points 90 do not cover the point cost 100 for equipment level Good1", () => Upgrade(target, 30, piece));
        Refuses("has been equipped", () => Upgrade(target, 50, worn));
        Refuses("cannot be used up for itself", () => Upgrade(target, 50, target));
        // Enough points are offered, but the player holds 60 tokens.
        Refuses("Transaction failed", () => Upgrade(target, 100));
        // Counted twice the piece would bring 120 points, but it can be taken from the inventory
        // just once.
        Refuses("Transaction failed", () => Upgrade(target, 0, piece, piece));
        // Leaves 5 of the 100 gold, less than the price of 10, while the points suffice.
        session.Run(_ => session.Inventory.AddCurrencyAmountWithDefinitionId("Gold", -95));
        Refuses("Transaction failed", () => Upgrade(target, 50, piece));
        Assert.Equal((1, 5, 60, 3), (target.Level, Amount("Gold"), Amount("EquipmentUpgradeToken"), Amount("Apron")));
        // The failed payments must not leave the piece marked as used.
        Assert.False(piece.ItemWasUsedForMerge);
    }

    long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);

    void Equip(InventoryItem hero, InventoryItem piece, EquipmentSlot slot = EquipmentSlot.Torso) =>
        session.Send(new EquipItemCommand(session.Inventory, hero, piece, session.Player, slot));

    void Upgrade(InventoryItem target, int tokens, params InventoryItem[] pieces) => session.Send(
        new UpgradeEquipmentCommand(target, pieces, tokens, session.Inventory, session.Player.EventRuleBrokerModel));

    /// <summary>
    /// Searches the whole text of the exception, so the reason is also found in an inner one.
    /// </summary>
    static void Refuses(string reason, Action command) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());

    /// <summary>
    /// The price stands with the level that is left: Good1 holds what the step to level 2 costs,
    /// and Good2 needs none.
    /// </summary>
    static FakeContent CreateContent() => new FakeContent().WithGameData("""
        'CurrencyDefinition': [{'Id': 'Gold'}, {'Id': 'EquipmentUpgradeToken'}],
        'EquipmentLevelDefinition': [
          {'Id': 'Good1', 'Rarity': 1, 'Level': 1, 'AttackMultiplier': 1, 'HealthMultiplier': 1, 'RawCost': 'Currency{Gold(-10)}', 'EquipmentPointValue': 60, 'EquipmentPointCost': 100},
          {'Id': 'Good2', 'Rarity': 1, 'Level': 2, 'AttackMultiplier': 2, 'HealthMultiplier': 3}]
        """);
}
