namespace Corvel.Tests;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>
/// A handful of definitions, enough for a player to own one thing of each kind. Heroes reach level 20 as Good and 30 as
/// Great; a level costs ten gold; a promotion takes another copy of the hero. A new player begins with both heroes.
/// </summary>
public sealed class FakeContent : IContentManager
{
    const string GameData = """
        {
          "CurrencyDefinition": [{ "Id": "Gold", "Tags": "Purse" }, { "Id": "Gem" }, { "Id": "Points" }],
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
          "LootDropDefinition": [{ "Id": "Basket", "ItemType": "Currency 50, Equipment 50" }],
          "ResourceGeneratorDefinition": [{ "Id": "Bakery1", "Name": "Bakery", "Level": 1, "GeneratorRewards0": "Currency{Gold(5)}", "Time0": 1 }],
          "CyclicTaskDefinition": [
            { "Id": "Bake", "TaskType": "Daily", "RuleEvent": "LevelUp", "RequiredProgress": 2, "Reward": "Currency{Gold(5),Points(40)}" }],
          "CyclicTaskChestRewardDefinition": [{ "Id": "Tin", "ChestRewardType": "Daily", "RequiredPoints": 40, "Rewards": "Currency{Gem(1)}" }],
          "AchievementTaskStageDefinition": [
            { "Id": "Baker1", "AchievementCategory": "Baker", "RuleEvent": "LevelUp", "RequiredProgress": 1, "Reward": "Currency{Gem(1)}" }],
          "LabVariantDefinition": [{ "Id": "Cellar" }],
          "LabFloorDefinition": [{ "Id": "Cellar1", "LabVariantId": "Cellar", "FloorNumber": 1 }],
          "GachaDefinition": [{ "Id": "MartaGacha", "PoolString": "Bakers 1" }],
          "GachaPoolDefinition": [{ "Id": "Bakers", "PoolName": "Bakers", "ItemWeightString": "Marta(1)" }],
          "PlayerAvatarDefinition": [{ "Id": "1", "AvatarName": "Baker" }]
        }
        """;

    const string CharacterData = """
        {
          "CharacterDefinition": [
            { "Id": "Marta", "Tier": 1, "Faction": 0, "BaseHealth": 100, "BaseAttack": 10, "MaxMana": 8, "Tags": "Baker" },
            { "Id": "Agnes", "Tier": 1, "Faction": 1, "BaseHealth": 80, "BaseAttack": 12, "MaxMana": 6 }],
          "CharacterTierDefinition": [{ "Id": "Cool", "Tier": 1, "StartingRarity": 1, "MaxRarity": 2, "MaxSkills": 1 }],
          "CharacterRarityDefinition": [
            { "Id": "Good", "Rarity": 1, "MaxLevel": 20, "AttackMultiplier": 1, "HealthMultiplier": 1, "AutoPromotionStrategy": 5,
              "RarityCost": "[{\"SameCharacter\":true,\"Cost\":1}]" },
            { "Id": "Great", "Rarity": 2, "MaxLevel": 30, "AttackMultiplier": 2, "HealthMultiplier": 2 }],
          "CharacterLevelDefinition": []
        }
        """;

    const string ConfigData = """
        {
          "ConfigDefinition": [
            { "Id": "InitializePlayerCommand.StartingRoster", "StringValue": "Marta, Agnes" },
            { "Id": "InitializePlayerCommand.StartingInventory", "StringValue": "Currency{Gold(100)}" },
            { "Id": "TutorialAddCharacterToRosterCommand.AllowedCharacters", "StringValue": "Marta,Agnes" },
            { "Id": "ResourceGenerator.BasicGenerator.Name", "StringValue": "Bakery" },
            { "Id": "GamingTable.InitialOpenSlotCount", "LongValue": 2 },
            { "Id": "GamingTable.SlotCooldownDuration", "LongValue": 86400000 },
            { "Id": "Tasklist.DailyTaskPoints.CurrencyDefinitionId", "StringValue": "Points" },
            { "Id": "Tasklist.WeeklyTaskPoints.CurrencyDefinitionId", "StringValue": "Points" },
            { "Id": "AverageHeroLevel.MaxHeroUseCount", "LongValue": 5 },
            { "Id": "DailyResetCycleOffsetFromBeginningOfDayUTC", "StringValue": "06:00:00" },
            { "Id": "WeeklyResetCycleOffsetFromBeginningOfWeekUTC", "StringValue": "06:00:00" },
            { "Id": "MonthlyResetCycleOffsetFromBeginningOfWeekUTC", "StringValue": "06:00:00" }]
        }
        """;

    const string FeatureData = """
        {
          "FeatureUnlockDefinition": [
            { "Id": "Pity", "Feature": "GachaPity", "MasterEnabled": true },
            { "Id": "Adventure", "Feature": "Adventure", "MasterEnabled": true, "Requirement": "Inventory.Gold > 1000" },
            { "Id": "AutoPromotion", "Feature": "AutoPromotion", "MasterEnabled": true },
            { "Id": "Lab", "Feature": "Lab" }]
        }
        """;

    const string EnemyData = """
        {
          "EnemyDefinition": [{ "Id": "Rat", "Faction": 1, "Health": 30, "Attack": 10, "Width": 1, "Height": 1, "VariantName": "" }],
          "EnemyRarityDefinition": [{ "Id": "Good", "Rarity": 1, "AttackMultiplier": 1, "HealthMultiplier": 1 }],
          "EnemyLevelDefinition": [{ "Id": "1", "AttackMultiplier": 1, "HealthMultiplier": 1 }]
        }
        """;

    readonly JArray settings = (JArray)JObject.Parse(ConfigData)["ConfigDefinition"]!;

    readonly Dictionary<string, object> content = new()
    {
        ["JsonConfigData"] = new ConfigProvider(JsonConvert.DeserializeObject<ConfigContainer>(ConfigData)!),
        ["JsonEnemyData"] = new EnemyProvider(JsonConvert.DeserializeObject<EnemyContainer>(EnemyData)!),
        ["JsonPortalData"] = new PortalProvider(new PortalContainer()),
        ["JsonStoryData"] = new StoryProvider(new StoryContainer()),
        ["JsonFeatureUnlockData"] = new FeatureUnlockProvider(JsonConvert.DeserializeObject<FeatureUnlockContainer>(FeatureData)!),
        ["JsonGameData"] = JsonConvert.DeserializeObject<GameDataContainer>(GameData)!,
        ["JsonCharacterData"] = new CharacterProvider(ReadCharacters()),
    };

    public IContentRefResolver? ContentRefResolver => null;

    /// <summary>Puts another document in place of the one at that path.</summary>
    public FakeContent With(string path, object document)
    {
        content[path] = document;
        return this;
    }

    /// <summary>Adds or replaces a setting, a whole number or a text.</summary>
    public FakeContent WithConfig(string id, object value)
    {
        settings.FirstOrDefault(setting => (string?)setting["Id"] == id)?.Remove();
        settings.Add(JObject.FromObject(value is string ? new { Id = id, StringValue = value } : (object)new { Id = id, LongValue = value }));
        return With("JsonConfigData", new ConfigProvider(new JObject { ["ConfigDefinition"] = settings }.ToObject<ConfigContainer>()!));
    }

    /// <summary>Replaces collections of the general document, given as JSON members.</summary>
    public FakeContent WithGameData(string members)
    {
        var document = JObject.Parse(GameData);
        document.Merge(JObject.Parse($"{{{members}}}"), new() { MergeArrayHandling = MergeArrayHandling.Replace });
        return With("JsonGameData", document.ToObject<GameDataContainer>()!);
    }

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
