namespace Corvel.Client.Tests.Content;

/// <summary>An ability in the hands of one of its owners.</summary>
sealed record OwnedAbility(ContentRecord Record, ContentRecord Owner)
{
    public AbilityDefinition Ability => (AbilityDefinition)Record.Read;

    public static IEnumerable<OwnedAbility> All(WrittenContent content)
    {
        var versions = content["AbilityDefinition"].ToLookup(record => ((AbilityDefinition)record.Read).Name);
        return from owner in content.Records
               where owner.Read is IAbilityOwnerDefinition
               from name in ((IAbilityOwnerDefinition)owner.Read).OwnedAbilityNames.Values
               from version in versions[name]
               select new OwnedAbility(version, owner);
    }

    /// <summary>Each effect with the group that chooses its targets.</summary>
    public IEnumerable<(EffectGroupDefinition Group, EffectDefinition Effect)> Effects =>
        from part in Ability.Effects.EffectGroups from effect in part.EffectDefinitions select (part, effect);

    public string Mistake(string fault, string mend) => Record.Mistake($"in the hands of {Owner.Id} {fault}", mend);
}
