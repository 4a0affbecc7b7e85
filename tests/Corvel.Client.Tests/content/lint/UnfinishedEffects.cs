/*
 * Walks from each ability through its effect groups to the effects that add a temporary effect,
 * and reads their arguments into an AddTemporaryEffectDefinition. FindFaults then looks for texts
 * and pictures under names built from the effect's id, and tries to create the effect. One effect
 * can have several faults, and each becomes a mistake of the ability that adds it. Texts and
 * numbers are fetched once and shared by all effects.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Can each temporary effect begin with the arguments that an ability gives it, and has it words, a sign and numbers?</summary>
sealed class UnfinishedEffects : IContentCheck
{
    readonly MissingPictures pictures = new();

    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var texts = ShippedContent.GetTexts(content.Game);
        var numbers = new CombatMultiplierProvider(content.Game.GetConfigProvider());
        return from record in content["AbilityDefinition"]
               from part in ((AbilityDefinition)record.Read).Effects.EffectGroups
               from effect in part.EffectDefinitions
               where effect.EffectId == EffectId.AddTemporaryEffect
               let added = effect.Arguments.ToObject<AddTemporaryEffectDefinition>()
               from fault in FindFaults(added, texts, numbers)
               select record.Mistake($"its {added.TemporaryEffectId} {fault.What}", fault.Mend);
    }

    IEnumerable<(string What, string Mend)> FindFaults(
        AddTemporaryEffectDefinition added, IReadOnlyDictionary<string, string> texts, CombatMultiplierProvider numbers)
    {
        var id = added.TemporaryEffectId;
        // All four keys must exist, the Single form beside the plain Value. With the prefix added
        // below, the first becomes Battle.TemporaryEffect.Title. followed by the id.
        string[] keys = [$"Title.{id}", $"Description.{id}", $"Value.{id}", $"Value.{id}.Single"];
        foreach (var key in keys.Select(key => "Battle.TemporaryEffect." + key).Where(key => !texts.ContainsKey(key)))
            yield return ($"has no text \"{key}\"", "Add it to JsonLocalizationData/en-US");
        if (!pictures.Exists($"UI_Battle/IconBuff_{id}"))
            yield return ("has no sign", "Draw one in art/interface/StatusSigns.cs");
        if (!pictures.Exists($"battle/effects/lasting/{id}"))
            yield return ("cannot be seen on its bearer", $"Write assets/battle/effects/lasting/{id}.xml like its neighbours");

        var abilities = new FakeAbilitySystem();
        var wolf = Fighters.Enemy();
        // Runs the real creation with a made-up enemy, because only that shows whether the
        // arguments and numbers fit together. An exception is the fault, and its message goes into
        // the mistake.
        if (Record.Exception(() => TemporaryEffectKind.Get(id).Create(wolf, wolf, added, numbers, abilities)) is { } error)
            yield return ($"cannot begin: {error.Message.TrimEnd('.')}", $"It takes {TemporaryEffectKind.Get(id).Arguments}, and its numbers stand in JsonConfigData/status-effects.json");
    }
}
