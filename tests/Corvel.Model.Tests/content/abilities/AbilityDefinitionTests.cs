/*
 * Follows an ability from JSON to a checked record, and the effects inside it from raw arguments
 * to typed ones. Most tests build a document from the JSON fragments below through Read and then
 * look at the record or call ThrowIfInvalid. Reading fails on unknown words and misplaced values,
 * while rules that span several members are left to ThrowIfInvalid. Effect arguments stay a
 * JObject until Deserialize is called with the record type that the effect needs.
 */
namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

public sealed class AbilityDefinitionTests
{
    /// <summary>
    /// These fragments are members or groups without the outer braces of the Effects object, which
    /// Read supplies. They are constants because InlineData accepts nothing else.
    /// </summary>
    const string Trigger = "'TriggerDefinition': {'TriggerId': 'EntityHealed', 'ReactionPriority': 5}";
    const string Effects = "'EffectDefinitions': [{'EffectId': 'healing', 'Arguments': {'HealingMultiplier': 0.5}}]";
    /// <summary>
    /// The lower-case 'targetself' and 'healing' are deliberate input: both must still be read as
    /// their enum members.
    /// </summary>
    const string Group = "{'TargetSelectorId': 'targetself', 'TargetCount': 1, " + Effects + "}";
    const string ManualGroup = "{'TargetSelectorId': 'ManuallySelectedGem', 'TargetCount': 1, " + Effects + "}";

    [Fact]
    public void AnAbilityIsReadWithItsTriggerGroupsAndEffects()
    {
        // The unknown member nests further objects with an Id, so the reader has to skip the whole
        // value to find the trigger and groups behind it. The trigger's flag is spelled with a
        // small 'if' and must still be recognised.
        var ability = Read("Reactive1", $$"""
            'Unknown': {'Id': [1, {'Id': 'no'}]}, 'TriggerDefinition': {'TriggerId': 'EntityHealed', 'ExecuteEvenifOwnerDead': true},
            'EffectGroups': [{{Group}}, {'TargetSelectorId': 'RandomEnemy', 'TargetFilterPriorityExpressions': ['a', 'b'], 'Condition': 'c'}]
            """);

        Assert.Equal(("A_1", SlotId.Reactive1, 1), (ability.Id, ability.SlotId, ability.Level));
        Assert.True(ability.Effects.TriggerDefinition.ExecuteEvenIfOwnerDead);
        Assert.Equal(TargetSelectorId.TargetSelf, ability.Effects.EffectGroups[0].TargetSelectorId);
        Assert.Equal(EffectId.Healing, ability.Effects.EffectGroups[0].EffectDefinitions[0].EffectId);
        Assert.Equal(["a", "b"], ability.Effects.EffectGroups[1].TargetFilterPriorityExpressions);
        Assert.Equal("c", ability.Effects.EffectGroups[1].Condition);
        // Missing selector arguments are read as an empty collection, not as null.
        Assert.Empty(ability.Effects.EffectGroups[1].SelectorArguments);
    }

    /// <summary>
    /// The three sound shapes are a basic ability without a trigger, an activated one whose manual
    /// selector stands in the first group, and a reactive one with a trigger.
    /// </summary>
    [Theory]
    [InlineData("Basic", "'EffectGroups': [" + Group + "]")]
    [InlineData("Activated", "'EffectGroups': [" + ManualGroup + "," + Group + "]")]
    [InlineData("Reactive3", Trigger + ", 'EffectGroups': [" + Group + "]")]
    public void ASoundAbilityPassesItsCheck(string slot, string effects) => Read(slot, effects).ThrowIfInvalid();

    /// <summary>
    /// The first two cases are mirror images: a trigger on a basic slot and a reactive slot without
    /// one give the same message. A group that leaves out TargetCount is read with 0, which the
    /// check then refuses as not positive.
    /// </summary>
    [Theory]
    [InlineData("Basic", Trigger + ", 'EffectGroups': [" + Group + "]", "Inconsistency detected for A_1. ")]
    [InlineData("Reactive1", "'EffectGroups': [" + Group + "]", "Inconsistency detected for A_1. ")]
    [InlineData("Basic", "'TriggerDefinition': {'TriggerCondition': 'true'}",
        "TriggerDefinition with TriggerCondition:true and ExecuteEvenIfOwnerDead:False must have TriggerId different than None")]
    [InlineData("Basic", "'TriggerDefinition': {'ReactionPriority': 5}",
        "TriggerDefinition with TriggerCondition:: cannot have non-zero ReactionPriority while TriggerId is None.")]
    [InlineData("Basic", "'EffectGroups': [" + ManualGroup + "," + ManualGroup + "]",
        "Manual target selectors can only be used for the first EffectGroup of an ability!")]
    [InlineData("Basic", "'EffectGroups': [{'TargetSelectorId': 'TargetSelf'}]",
        "TargetCount 0 is not positive. at EffectGroupDefinition with TargetSelf")]
    [InlineData("Basic", "'EffectGroups': []", "Can't have an empty enumeration.")]
    public void AFaultyAbilityIsRefused(string slot, string effects, string message)
    {
        var fault = Assert.Throws<ArgumentException>(() => Read(slot, effects).ThrowIfInvalid());
        // Only the start is compared, so a message may go on with further details.
        Assert.StartsWith(message, fault.Message);
    }

    /// <summary>
    /// Slot names must match in case, so 'basic' is refused although target selectors are read in
    /// any case.
    /// </summary>
    [Theory]
    [InlineData("'SlotId': 'basic'")]
    [InlineData("'Effects': {'EffectGroups': [{'TargetSelectorId': 'Nobody'}]}")]
    public void AnUnknownWordFailsTheDocument(string member) =>
        Assert.Throws<ArgumentException>(() => ContentReader.Read<AbilityDefinition>($"{{{member}}}"));

    /// <summary>
    /// A misplaced array is a fault of the JSON structure and gives JsonReaderException, unlike the
    /// ArgumentException for a word that no enum knows.
    /// </summary>
    [Fact]
    public void AValueInTheWrongPlaceFailsTheDocument() =>
        Assert.Throws<JsonReaderException>(() => ContentReader.Read<AbilityDefinition>("{'Effects': [1]}"));

    [Fact]
    public void TheIconIsOptional()
    {
        // The path is built from IconName, and an ability without a name gets an empty path
        // instead of one with empty brackets.
        Assert.Equal("", Read("Basic", "").IconPath);
        Assert.Equal("UI_AbilityIcons[Spark]", ContentReader.Read<AbilityDefinition>("{'IconName': 'Spark'}").IconPath);
    }

    [Fact]
    public void EffectsReadTheirArgumentsAsTheRecordTheyNeed()
    {
        var effect = new EffectDefinition(EffectId.Damage, JObject.Parse("{'SourceAttackMultiplier': 1.5, 'Extra': 1}"));

        Assert.Equal(1.5, effect.Deserialize<DamageEffectDefinition>().SourceAttackMultiplier);
        // Deserialize also keeps its result in LastDeserializedArguments. The comparison is by
        // value, and the member 'Extra' has been ignored.
        Assert.Equal(new DamageEffectDefinition(1.5), effect.LastDeserializedArguments);
    }

    /// <summary>
    /// A null fault marks arguments that must be accepted. The mana cases show that zero is refused
    /// while a negative multiplier is allowed, and an absent number is judged as 0.
    /// </summary>
    [Theory]
    [InlineData(typeof(DamageEffectDefinition), "{}", "SourceAttackMultiplier at DamageEffectDefinition 0.000 is not positive. ")]
    [InlineData(typeof(AlterManaEffectDefinition), "{'MaxManaMultiplier': 0}",
        "AlterManaEffectDefinition MaxManaMultiplier 0.000 can't be zero")]
    [InlineData(typeof(AlterManaEffectDefinition), "{'MaxManaMultiplier': -0.5}", null)]
    [InlineData(typeof(AlterActionTimerEffectDefinition), "{}",
        "Parameter AbsoluteActionTimerAlteration at AlterActionTimerEffectDefinition can't be zero")]
    [InlineData(typeof(ChangeGemColorEffectDefinition), "{}", null)]
    [InlineData(typeof(CreateGemAbilityOwnerEffectDefinition), "{'GemDefinitionId': 'Gem_Ember'}", null)]
    [InlineData(typeof(RemoveMultipleTemporaryEffectsDefinition), "{'SelectionCriteria': 'Negative'}",
        "MaxNumberToRemove at RemoveMultipleTemporaryEffectsDefinition 0 is not positive.")]
    [InlineData(typeof(SummonEnemyEffectDefinition), "{'TargetLevelMultiplier': 1}",
        "InitialAttackTimer at SummonEnemyEffectDefinition 0 is not positive.")]
    public void FaultyArgumentsNameTheEffectAndTheFault(Type record, string arguments, string? fault)
    {
        var effect = new EffectDefinition(EffectId.Damage, JObject.Parse(arguments));
        // The record type is known only at run time, so the generic method is closed by
        // reflection. A second public overload of Deserialize would make GetMethod throw for
        // ambiguity.
        var deserialize = typeof(EffectDefinition).GetMethod("Deserialize")!.MakeGenericMethod(record);

        // Three exceptions are nested here: Invoke wraps what the method throws, which this line
        // strips off. What remains names the record type and effect id, and its inner exception
        // carries the fault of the record itself. For sound arguments the whole chain is null.
        var thrown = Record.Exception(() => deserialize.Invoke(effect, null))?.InnerException;

        Assert.Equal(fault, thrown?.InnerException?.Message);
        if (fault is not null)
            Assert.StartsWith($"Couldn't deserialize type {record.FullName} from effect id Damage", thrown!.Message);
    }

    [Fact]
    public void OnlyAShareOfHealthCanComeBack()
    {
        // A full share of 1 is still valid. Values above 1 or below 0 fail in the constructor,
        // before ThrowIfInvalid could be called.
        new RaiseCharacterEffectDefinition(1).ThrowIfInvalid();
        Assert.Throws<InvalidOperationException>(() => new RaiseCharacterEffectDefinition(1.5));
        Assert.Throws<InvalidOperationException>(() => new RaiseCharacterEffectDefinition(-0.25));
    }

    [Fact]
    public void TemporaryEffectsReadTheirTextsAsWhatTheyNeed()
    {
        // Arguments are stored as text and converted when a getter names the type, so '3' becomes
        // an int and 'TRUE' a bool whatever its case.
        var poison = JObject.Parse("{'TemporaryEffectId': 'Poison', 'Arg1': '3', 'Arg2': 'TRUE'}")
            .ToObject<AddTemporaryEffectDefinition>();

        Assert.Equal(TemporaryEffectId.Poison, poison.TemporaryEffectId);
        Assert.Equal(3, poison.GetArg1<int>());
        Assert.True(poison.GetArg2<bool>());
        // An absent argument is a plain false for the Try method, but an exception naming the
        // argument for the getter.
        Assert.False(poison.TryGetArg3<int>(out _));
        Assert.Equal("Arg3", Assert.Throws<ArgumentNullException>(() => poison.GetArg3<int>()).ParamName);
        Assert.Throws<FormatException>(() => (poison with { Arg1 = "3.5" }).GetArg1<int>());
        Assert.Equal(-2, new AlterTemporaryEffectDefinition(TemporaryEffectId.Poison, "-2").AlterationValue);
    }

    [Fact]
    public void AReactionToATemporaryEffectMustSayWhetherItCameOrWent()
    {
        // The condition has to mention at least one of the two events by name; 'true' is a valid
        // expression but leaves open which change is meant.
        var trigger = new TriggerDefinition(TriggerId.TemporaryEffectChanged, "TemporaryEffectEvent.Removed", 0, false);
        trigger.ValidateCondition("Hero_A", "A_1");

        var fault = Assert.Throws<InvalidOperationException>(
            () => new TriggerDefinition(TriggerId.TemporaryEffectChanged, "true", 0, false).ValidateCondition("Hero_A", "A_1"));
        Assert.EndsWith("Requires any of: [TemporaryEffectEvent.Added] [TemporaryEffectEvent.Removed] ", fault.Message);
    }

    /// <summary>
    /// The id is fixed to A_1 because the expected messages quote it. An empty effects text gives
    /// an empty Effects object.
    /// </summary>
    static AbilityDefinition Read(string slot, string effects) => ContentReader.Read<AbilityDefinition>(
        $"{{'Id': 'A_1', 'Name': 'A', 'Level': 1, 'SlotId': '{slot}', 'Effects': {{{effects}}}}}");
}
