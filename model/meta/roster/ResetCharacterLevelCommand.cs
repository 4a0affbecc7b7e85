namespace Corvel.Model.Characters;

using Newtonsoft.Json;

/// <summary>Puts a character back to its first level; what the levels cost waits among the rewards.</summary>
public sealed class ResetCharacterLevelCommand(
    InventoryItem targetCharacter,
    InventoryItemCollection inventory,
    InventoryItemCollection rewardInventory,
    GamingTableModel gamingTableModel) : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItem>? _targetCharacter = targetCharacter?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _rewardInventory = rewardInventory?.ToRef();
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable = gamingTableModel?.ToRef();

    public ResetCharacterLevelCommand() : this(null!, null!, null!, null!) { }

    public static bool CharacterIsValidForReset(ICharacterItem targetCharacter) =>
        targetCharacter is { ItemType: ItemType.Character, Level: > 1, IsGamingTableLevelActive: false, IsOnBrenmoorHero: false };

    public static void AssertCharacterValidForReset(ICharacterItem targetCharacter)
    {
        if (CharacterIsValidForReset(targetCharacter)) return;
        if (targetCharacter.ItemType != ItemType.Character)
            throw new InvalidOperationException(
                $"Invalid item type for item {targetCharacter.ItemType}. Item type should be character");
        if (targetCharacter.Level <= 1)
            throw new InvalidOperationException(
                $"Character should be over level 1 to be reset. Target is level {targetCharacter.Level}");
        if (targetCharacter.IsOnBrenmoorHero)
            throw new InvalidOperationException("Cannot reset characters that level with the whole roster");
        throw new InvalidOperationException("Cannot reset characters that have IsGamingTableLevelActive true");
    }

    public override void Execute(ModelCommandContext context)
    {
        var target = _targetCharacter.GetRequired();
        var inventory = _inventory.GetRequired();
        var rewards = _rewardInventory.GetRequired();
        var gamingTable = _gamingTable.GetRequired();
        AssertCharacterValidForReset(target);

        var characters = context.ContentManager.GetCharacterUpgradeProvider();
        var refund = inventory.CreateTransactionFromDefinitions(
            characters.GetCumulativeLevelUpCosts(target.Level, absoluteAmounts: true), context.ModelService, context.ContentManager);
        if (!rewards.CommitTransaction(refund)) throw new InvalidOperationException("Commit transaction failed");
        target.SetLevelAndUpdateCharacterNonSerializedFields(1, characters);
        gamingTable.RefreshEffectiveLevel(inventory, characters);
    }
}
