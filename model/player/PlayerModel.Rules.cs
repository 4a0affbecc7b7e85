namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;
using Corvel.Model.Ged;
using Corvel.Model.Ged.Ability;
using Corvel.Model.Story;
using Newtonsoft.Json;
using Orlend.Sdk.MissionManagement.Evaluation;
using Orlend.Sdk.InventoryManagement;

/// <summary>What rules of content can ask about the player, and what is open because of the answers.</summary>
public sealed partial class PlayerModel
{
    const string InventoryPrefix = "Inventory.";
    const string CompletedTutorial = "Completed";
    const long NoPortal = -1;

    AbilityDefinitionParser? abilityDefinitionParser;

    [JsonIgnore]
    public ExpressionEvaluator? PlayerEvaluator { get; private set; }

    [JsonIgnore]
    public IAbilityDefinitionProvider AbilityDefinitionProvider { get; set; } = null!;

    public void InitializeAbilityDefinitionProvider(
        IEnumerable<AbilityDefinition> abilityDefinitions,
        IEnumerable<IAbilityOwnerDefinition> characterDefinitions,
        IEnumerable<IAbilityOwnerDefinition> enemyDefinitions,
        IEnumerable<IAbilityOwnerDefinition> portalRelicDefinitions,
        IEnumerable<IAbilityOwnerDefinition> gemAbilityOwnerDefinitions)
    {
        abilityDefinitionParser = new AbilityDefinitionParser(
            abilityDefinitions,
            [.. characterDefinitions, .. enemyDefinitions, .. portalRelicDefinitions, .. gemAbilityOwnerDefinitions]);
        AbilityDefinitionProvider = new AbilityDefinitionProvider(abilityDefinitionParser);
    }

    public void AddAbilityOwnerDefinitionsToProvider(IEnumerable<IAbilityOwnerDefinition> abilityOwners) =>
        abilityDefinitionParser!.AddAbilityOwners(abilityOwners);

    /// <summary>Everything is read anew at each question, so that rules always see the present player.</summary>
    public void InitializePlayerExpressionEvaluator(IConfigProvider configProvider, IStoryProvider storyProvider)
    {
        var evaluator = new ExpressionEvaluator();
        PlayerEvaluator = evaluator;
        evaluator
            .SetVariable("ResourceGenerator.Level", () => ResourceGenerator.GetGenerator(configProvider.GetBasicGeneratorName())!.Level)
            .SetVariable("Player.ChapterProgress", () => StoryProgressModel.DefaultDifficultyChapter)
            .SetVariable("Player.MissionProgress", () => StoryProgressModel.DefaultDifficultyMission)
            .SetVariable("Player.ChapterIsCompleted", () => StoryProgressModel.DefaultDifficultyProgress.ChapterIsCompleted);
        DiaryExpressionEvaluator.Initialize(
            evaluator, StoryProgressModel, storyProvider, GetRequiredSingleton<IDiaryStateResolver>());
        evaluator
            .SetVariable("Player.HoursSinceStarted", () => PlayerDetails.CalculateHoursSincePlayerStarted(Clock))
            .SetVariable("Player.Portal.CharactersAlive",
                () => Portal?.CharacterStates.Count(state => state.HealthPercentage > 0) ?? NoPortal)
            .SetVariable("Player.Portal.StageNumber", () => Portal?.CurrentStage ?? NoPortal)
            .SetMethod("Player.CharactersAtOrAboveLevel",
                level => MainInventory.Characters.Count(character => character.Level >= (long)level))
            .SetMethod("Player.LabProgress", labId => LabProgressModel.GetCurrentFloor(labId!))
            .SetMethod("Player.IsFeatureUnlocked", feature => AvailabilityResolver.IsFeatureUnlocked(((string?)feature)!))
            .AddEnum<GameplayMode>()
            .SetVariable("Player.CurrentMission.GameplayMode", () => (long)(CurrentMission?.GameplayMode ?? GameplayMode.Unknown));

        foreach (var item in MainInventory.Entries)
            SetInventoryVariable(evaluator, item);
        evaluator
            .SetMethod("Inventory.AmountOfItemsWithId", id => MainInventory.GetAmountWithDefinitionId(((string?)id)!))
            .SetVariable("Player.PurchaseHistory.TotalSpend", () => GetPurchaseHistory(TotalSpend))
            .SetVariable("Player.PurchaseHistory.HighestPurchasePrice", () => GetPurchaseHistory(HighestPurchasePrice))
            .SetVariable("Player.PurchaseHistory.LastPurchasePrice", () => GetPurchaseHistory(LastPurchasePrice))
            .SetMethod("Tutorial.HasCompleted", id =>
                MainInventory.AsBlackboard()!.GetString(ItemType.TutorialCheckpoint, ((string?)id)!) == CompletedTutorial)
            .SetVariable("BrenmoorHero", "BrenmoorHero")
            .SetVariable("Player.IsOnBrenmoorHeroTrack", () => BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true });
        MainInventory.ItemAmountChanged += HandleInventoryChanged;
    }

    public void InitAvailabilityResolver(FeatureUnlockProvider featureUnlockProvider)
    {
        PlayerEvaluator.ThrowIfNull("");
        ThrowIfResolverIsMissing();
        _availabilityResolverModel.InitializeResolver(featureUnlockProvider, PlayerEvaluator);
    }

    /// <summary>Whatever the player has held since the start of the game can be named in rules.</summary>
    public void HandleInventoryChanged(ItemAmountChangedArgs<InventoryItem> args)
    {
        if (PlayerEvaluator is { } evaluator && !evaluator.IsVariableDefined(InventoryPrefix + args.Entry.DefinitionId))
            SetInventoryVariable(evaluator, args.Entry);
    }

    public object? EvaluateCondition(string condition) => PlayerEvaluator!.Evaluate(condition);

    public Value EvaluateExpression(string expression) => PlayerEvaluator!.EvaluateValue(expression);

    public bool IsFeatureUnlocked(FeatureUnlock feature)
    {
        ThrowIfResolverIsMissing();
        return _availabilityResolverModel.IsFeatureUnlocked(feature);
    }

    public bool IsFeatureUnlocked(string feature)
    {
        ThrowIfResolverIsMissing();
        return _availabilityResolverModel.IsFeatureUnlocked(feature);
    }

    public bool IsTaskUnlocked(ITaskModel task)
    {
        ThrowIfResolverIsMissing();
        return _availabilityResolverModel.IsTaskUnlocked(task);
    }

    TimeProvider Clock => GetSingleton<TimeProvider>() ?? TimeProvider.System;

    [MemberNotNull(nameof(_availabilityResolverModel))]
    void ThrowIfResolverIsMissing() => _availabilityResolverModel.ThrowIfNull("");

    void SetInventoryVariable(ExpressionEvaluator evaluator, InventoryItem item) =>
        evaluator.SetVariable(InventoryPrefix + item.DefinitionId, () => MainInventory.GetAmount(item));

    long GetPurchaseHistory(string key) => MainInventory.AsBlackboard()!.GetCounter(ItemType.PurchaseHistory, key);
}
