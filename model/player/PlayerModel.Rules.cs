/*
 * Sets up what rules need in order to question the player: the ability definitions, the expression
 * evaluator and the availability resolver. InitializePlayerExpressionEvaluator must run before
 * conditions are evaluated and before InitAvailabilityResolver, which hands the same evaluator on
 * to the resolver. Variables given as lambdas read the player when a rule is evaluated, so they
 * need no refresh. Questions about unlocked features and tasks go to the resolver, once its
 * presence has been checked.
 */
namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>What rules of content can ask about the player, and what is open because of the answers.</summary>
public sealed partial class PlayerModel
{
    /// <summary>
    /// The blackboard text of a checkpoint must equal this exactly, letter case included, for
    /// Tutorial.HasCompleted to be true.
    /// </summary>
    const string CompletedTutorial = "Completed";

    AbilityDefinitionParser? _abilityDefinitionParser;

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
        // The parser is kept beside the provider built on it, so that
        // AddAbilityOwnerDefinitionsToProvider can add owners later; that method therefore needs
        // this one to have run.
        _abilityDefinitionParser = new AbilityDefinitionParser(
            abilityDefinitions,
            [.. characterDefinitions, .. enemyDefinitions, .. portalRelicDefinitions, .. gemAbilityOwnerDefinitions]);
        AbilityDefinitionProvider = new AbilityDefinitionProvider(_abilityDefinitionParser);
    }

    public void AddAbilityOwnerDefinitionsToProvider(IEnumerable<IAbilityOwnerDefinition> abilityOwners) =>
        _abilityDefinitionParser!.AddAbilityOwners(abilityOwners);

    public void InitializePlayerExpressionEvaluator(IConfigProvider configProvider, IStoryProvider storyProvider)
    {
        PlayerEvaluator = new ExpressionEvaluator();
        // This covers the items that the inventory holds now; the subscription at the end covers
        // those that arrive later.
        PlayerEvaluator.SetPlayerVariables(this, configProvider, storyProvider);
        PlayerEvaluator
            .SetVariable("Player.HoursSinceStarted", () => PlayerDetails.CalculateHoursSincePlayerStarted(Clock))
            .SetMethod("Player.LabProgress", labId => LabProgressModel.GetCurrentFloor(labId!))
            .AddEnum<GameplayMode>()
            .SetVariable("Player.CurrentMission.GameplayMode", () => (long)(CurrentMission?.GameplayMode ?? GameplayMode.Unknown))
            .SetMethod("Inventory.AmountOfItemsWithId", id => MainInventory.GetAmountWithDefinitionId(((string?)id)!))
            .SetMethod("Tutorial.HasCompleted", id =>
                MainInventory.AsBlackboard().GetString(ItemType.TutorialCheckpoint, ((string?)id)!) == CompletedTutorial)
            .SetVariable("BrenmoorHero", "BrenmoorHero");
        MainInventory.ItemAmountChanged += HandleInventoryChanged;
    }

    public void InitAvailabilityResolver(FeatureUnlockProvider featureUnlockProvider)
    {
        PlayerEvaluator.ThrowIfNull("");
        ThrowIfResolverIsMissing();
        _availabilityResolverModel.InitializeResolver(featureUnlockProvider, PlayerEvaluator);
    }

    /// <summary>Whatever the player has held since the start of the game can be named in rules.</summary>
    public void HandleInventoryChanged(ItemAmountChangedArgs<InventoryItem> args) =>
        PlayerEvaluator?.SetMissingInventoryVariable(this, args.Entry);

    /// <summary>
    /// PlayerEvaluator is null until it has been initialised, and unlike HandleInventoryChanged
    /// this does not tolerate that.
    /// </summary>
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

    /// <summary>
    /// A TimeProvider registered in Services takes precedence over the system clock, and is looked
    /// up again at each use.
    /// </summary>
    TimeProvider Clock => GetSingleton<TimeProvider>() ?? TimeProvider.System;

    /// <summary>
    /// The attribute tells the compiler that the field is set once this returns, so callers can use
    /// it without a null check of their own.
    /// </summary>
    [MemberNotNull(nameof(_availabilityResolverModel))]
    void ThrowIfResolverIsMissing() => _availabilityResolverModel.ThrowIfNull("");
}
