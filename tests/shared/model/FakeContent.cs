namespace Corvel.Tests;

using Corvel.Model;
using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>
/// A handful of definitions, enough for a player to own one thing of each kind. Heroes reach level 20 as Good and 30 as
/// Great; a level costs ten gold; a promotion takes another copy of the hero.
/// </summary>
public sealed class FakeContent : IContentManager
{
    const string GameData = """
        {
          "CurrencyDefinition": [{ "Id": "Gold", "Tags": "Purse" }, { "Id": "Gem" }],
          "ShardItemDefinition": [{ "Id": "Marta_Shard", "ShardClaimCost": 10, "GachaId": "MartaGacha", "ItemRarity": 1 }],
          "ResourceGeneratorItemDefinition": [
            { "Id": "Bread", "CurrencyName": "Gold", "ResourceTimeSpan": 1.5, "GeneratorId": "Bakery", "ItemRarity": 1 }],
          "EquipmentItemDefinition": [
            { "Id": "Apron", "Rarity": 1, "Faction": 0, "Slot": 2, "Health": 20, "Attack": 5 },
            { "Id": "Peel", "Rarity": 1, "Faction": 0, "Slot": 3, "Health": 1, "Attack": 30 },
            { "Id": "Veil", "Rarity": 1, "Faction": 1, "Slot": 1, "Health": 15, "Attack": 5 }],
          "EquipmentLevelDefinition": [
            { "Id": "Good1", "Rarity": 1, "Level": 1, "AttackMultiplier": 1, "HealthMultiplier": 1 },
            { "Id": "Good2", "Rarity": 1, "Level": 2, "AttackMultiplier": 2, "HealthMultiplier": 3 }],
          "LootDropDefinition": [{ "Id": "Basket", "ItemType": "Currency 50, Equipment 50" }]
        }
        """;

    const string CharacterData = """
        {
          "CharacterDefinition": [
            { "Id": "Marta", "Tier": 1, "Faction": 0, "BaseHealth": 100, "BaseAttack": 10, "MaxMana": 8, "Tags": "Baker" },
            { "Id": "Agnes", "Tier": 1, "Faction": 1, "BaseHealth": 80, "BaseAttack": 12, "MaxMana": 6 }],
          "CharacterTierDefinition": [{ "Id": "Cool", "Tier": 1, "StartingRarity": 1, "MaxRarity": 2, "MaxSkills": 1 }],
          "CharacterRarityDefinition": [
            { "Id": "Good", "Rarity": 1, "MaxLevel": 20, "AttackMultiplier": 1, "HealthMultiplier": 1,
              "RarityCost": "[{\"SameCharacter\":true,\"Cost\":1}]" },
            { "Id": "Great", "Rarity": 2, "MaxLevel": 30, "AttackMultiplier": 2, "HealthMultiplier": 2 }],
          "CharacterLevelDefinition": []
        }
        """;

    readonly Dictionary<string, object> content = new()
    {
        ["JsonGameData"] = JsonConvert.DeserializeObject<GameDataContainer>(GameData)!,
        ["JsonCharacterData"] = new CharacterProvider(ReadCharacters()),
    };

    public IContentRefResolver? ContentRefResolver => null;

    public T? GetContent<T>(string path) => (T?)content.GetValueOrDefault(path);

    public bool ReleaseContent(string path) => content.Remove(path);

    static CharacterContainer ReadCharacters()
    {
        var levels = Enumerable.Range(1, 30).Select(level =>
            $$"""{ "Id": "{{level}}", "RawCost": "Currency{Gold(-10)}", "AttackMultiplier": 1, "HealthMultiplier": 1 }""");
        return JsonConvert.DeserializeObject<CharacterContainer>(
            CharacterData.Replace("\"CharacterLevelDefinition\": []", $"\"CharacterLevelDefinition\": [{string.Join(",", levels)}]"))!;
    }
}
