/*
 * Checks that the names RuleNames.OfEvents lists for a trigger can be read in a condition while a
 * battle runs. The test joins them into one condition, gives Bruno an ability that fires on the
 * trigger under it, and plays the sample battle. The tag Answered then shows both that the event
 * came and that the condition held.
 */
namespace Corvel.Model.Tests.Battle;

using Newtonsoft.Json.Linq;

public sealed class RuleNamesTests
{
    /// <summary>Nobody is summoned in the sample world.</summary>
    public static TheoryData<TriggerId> Events => [.. RuleNames.OfEvents.Keys.Except([TriggerId.EnemySummoned])];

    /// <summary>Bruno asks for everything at once, and hangs out a sign when he was answered.</summary>
    [Theory]
    [MemberData(nameof(Events))]
    public void TheBattleAnswersWhatItPromisesToAnswer(TriggerId trigger)
    {
        var names = RuleNames.OfEvents[trigger];
        // A name compared with itself asks for no particular value, so the term tests whether the
        // name can be evaluated. The terms are joined by &&, so a single one that does not hold
        // keeps the sign from going up.
        var question = string.Join(" && ", [
            .. names.WriteOut().Append("Source.LocalId").Select(name => $"{name} == {name}"),
            .. names.Methods.Concat(names.Fighters.Select(format => string.Format(null, format, "HasTag"))).Select(method => $"{method}(\"Nothing\") == false"),
        ]);
        var sign = new EffectGroupDefinition(
            TargetSelectorId.TargetSelf, 1, null, false, [new(EffectId.AlterTag, JObject.Parse("{Operation: 'AddTag', TagData: 'Answered'}"))], null, false, null);
        var ability = new AbilityDefinition("Question", "Question", 1, SlotId.Reactive1, new(new TriggerDefinition(trigger, question, 0, false), [sign]));

        var battle = new SampleBattle(SampleContent.CreateTeam(), seed: 1, abilities: new Curious("Bruno", ability));
        battle.Play();
        Assert.Contains("Answered", battle.Model.BattleTeam.Models.Single(hero => hero.Id == "Bruno").Tags!);
    }

    sealed class Curious(string hero, AbilityDefinition ability) : IAbilityDefinitionProvider
    {
        public IReadOnlyList<AbilityDefinition> AllAbilityDefinitionsForOwner(string ownerId) => SampleContent.Abilities.AllAbilityDefinitionsForOwner(ownerId);

        public IReadOnlyDictionary<SlotId, AbilityDefinition>? GetAbilitiesForLevel(string ownerId, int level)
        {
            var abilities = SampleContent.Abilities.GetAbilitiesForLevel(ownerId, level);
            // Copying leaves the sample's own dictionary unchanged, and the indexer replaces an
            // ability already in Reactive1 where Add would throw on the duplicate key.
            return ownerId == hero ? new OrderedDictionary<SlotId, AbilityDefinition>(abilities!) { [SlotId.Reactive1] = ability } : abilities;
        }
    }
}
