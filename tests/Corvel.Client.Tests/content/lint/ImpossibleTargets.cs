/*
 * Goes through the effects of each owned ability and looks for two pairings that cannot work: a
 * Fury that can meet a foe who never attacks, and a DefeatEntity that can meet a foe who enrages.
 * FindMistakes first gathers the foes by id, the waves in which they stand together and the list
 * of enraging foes. For Fury the local function Meets narrows down who can be hit; for
 * DefeatEntity the tags that SparedTags reads out of the group's condition take foes off the list.
 * Each rule names only the first foe it finds.
 */
namespace Corvel.Client.Tests.Content;

using System.Text.RegularExpressions;

/// <summary>Can an effect meet a foe that does not bear it: Fury one that never attacks, a sudden end the last enraging one?</summary>
sealed partial class ImpossibleTargets : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var foes = content["EnemyDefinition"].ToDictionary(record => record.Id, record => (EnemyDefinition)record.Read);
        // Ids without an EnemyDefinition are dropped here, so that the later lookups in foes
        // cannot throw.
        var waves = content["BattleLevelDefinition"].SelectMany(record => ((BattleLevelDefinition)record.Read).EnemyWaveDefinitions
            .Select(wave => (Enraging: ((BattleLevelDefinition)record.Read).IsEnragingBattle, Foes: wave.WaveEnemyLayoutDefinitions.Select(foe => foe.Id).Where(foes.ContainsKey).ToHashSet()))).ToList();
        // Club bosses count as enraging whatever their battle says, beside all foes of enraging
        // waves.
        var enraging = waves.Where(wave => wave.Enraging).SelectMany(wave => wave.Foes)
            .Concat(content["ClubBossDefinition"].Select(record => ((ClubBossDefinition)record.Read).BossDefinitionId!).Where(foes.ContainsKey)).Distinct().ToList();

        foreach (var owned in OwnedAbility.All(content))
        foreach (var (group, effect) in owned.Effects)
        {
            if (effect.EffectId == EffectId.AddTemporaryEffect && (string?)effect.Arguments["TemporaryEffectId"] == "Fury"
                && Meets(owned.Owner, group.TargetSelectorId).FirstOrDefault(foe => !foes[foe].CanAttack) is { } peaceful)
                yield return owned.Mistake($"its Fury can meet {peaceful}, who never attacks", "Give that foe an ActionTimer, or write Bravery");
            // One shared tag is enough to spare a foe. A group without a Condition spares nobody,
            // so the first enraging foe is reported.
            if (effect.EffectId == EffectId.DefeatEntity
                && enraging.FirstOrDefault(foe => !SparedTags(group.Condition).Any(tag => foes[foe].Tags.Contains(tag))) is { } last)
                yield return owned.Mistake($"its DefeatEntity can meet {last}, who enrages and may be the last", "Spare it in the group's Condition by a tag, or write Damage");
        }

        // An enemy can meet whoever shares a wave with it, itself included; any other owner can
        // meet every foe. An owner who is no foe and targets itself meets none.
        IEnumerable<string> Meets(ContentRecord owner, TargetSelectorId target) =>
            target == TargetSelectorId.TargetSelf ? foes.ContainsKey(owner.Id) ? [owner.Id] : []
            : owner.Read is EnemyDefinition ? waves.Where(wave => wave.Foes.Contains(owner.Id)).SelectMany(wave => wave.Foes)
            : foes.Keys;
    }

    static IEnumerable<string> SparedTags(string? condition) => Spared().Matches(condition ?? "").Select(match => match.Groups[1].Value);

    /// <summary>
    /// HasTag("Boss") == False yields Boss. A condition in other words, such as !HasTag("Boss"),
    /// spares nobody here.
    /// </summary>
    [GeneratedRegex("""HasTag\("(\w+)"\) == False""", RegexOptions.IgnoreCase)]
    private static partial Regex Spared();
}
