/*
 * Checks which version of an ability an owner has at a given level. AbilityDefinitionParser groups
 * the definitions by name, checks that the versions fit together and ties them to owners by slot;
 * AbilityDefinitionProvider then answers questions by owner and level. Faults in the content
 * therefore appear when the parser is built, except for an owner with nothing at a level, which
 * shows up only when asked.
 */
namespace Corvel.Model.Tests.Content;

public sealed class AbilityOwnerTests
{
    /// <summary>
    /// The gaps between the levels matter: Strike changes at 5 and Parry begins at 3, so the tests
    /// can ask below, between and above these steps.
    /// </summary>
    static readonly AbilityDefinition[] s_abilities =
    [
        Ability("Strike", 1, SlotId.Basic), Ability("Strike", 5, SlotId.Basic), Ability("Parry", 3, SlotId.Reactive1),
    ];

    static readonly IAbilityOwnerDefinition s_owner = Owner("Hero_A", (SlotId.Basic, "Strike"), (SlotId.Reactive1, "Parry"));

    readonly AbilityDefinitionProvider provider = new(new AbilityDefinitionParser(s_abilities, [s_owner, Owner("Hero_B")]));

    /// <summary>
    /// At level 2 Parry is still locked, at 4 it has joined Strike1, and at 7 Strike5 has replaced
    /// Strike1. Both sides are sorted, so the order of the slots does not count.
    /// </summary>
    [Theory]
    [InlineData(2, "Strike1")]
    [InlineData(4, "Strike1 Parry3")]
    [InlineData(7, "Strike5 Parry3")]
    public void AnOwnerUsesTheHighestVersionThatItHasReached(int level, string expected) => Assert.Equal(
        expected.Split(' ').Order(),
        provider.GetAbilitiesForLevel("Hero_A", level)!.Values.Select(ability => ability.Id).Order());

    [Fact]
    public void LockedSlotsOpenAtHigherLevels()
    {
        Assert.Equal([SlotId.Reactive1], provider.GetLockedSlots("Hero_A", 2));
        // With nothing left to unlock the answer is null, not an empty list.
        Assert.Null(provider.GetLockedSlots("Hero_A", 4));
        Assert.Equal("Strike1", provider.GetFirstVersionInSlot("Hero_A", SlotId.Basic).Id);
        // Level 1 does not count as an upgrade, although Strike begins there.
        Assert.Equal([3, 5], Enumerable.Range(1, 9).Where(level => provider.IsUpgradeLevel("Hero_A", level)));
    }

    [Fact]
    public void AnOwnerWithoutAbilitiesHasNone()
    {
        // The two lookups differ for an owner without abilities: one returns null, the other
        // throws.
        Assert.Null(provider.GetAbilitiesForLevel("Hero_B", 1));
        Assert.Throws<KeyNotFoundException>(() => provider.AllAbilityDefinitionsForOwner("Hero_B"));
    }

    [Fact]
    public void AnOwnerWhoseAbilitiesComeLaterIsAnErrorOfContent()
    {
        // The parser accepts this owner because a reactive slot may begin above level 1. At level
        // 2 its one ability is still out of reach, which is an error and not a null as for an
        // owner that has no abilities.
        var late = new AbilityDefinitionProvider(
            new AbilityDefinitionParser(s_abilities, [Owner("Relic_A", (SlotId.Reactive1, "Parry"))]));
        var fault = Assert.Throws<InvalidOperationException>(() => late.GetAbilitiesForLevel("Relic_A", 2));
        Assert.Equal("No abilities for Relic_A at level 2", fault.Message);
    }

    /// <summary>
    /// The cases break one rule each: a basic ability starts at level 1, no two versions share a
    /// level, and versions of one name share a slot. The owner list is empty, so the fault must
    /// come from the definitions.
    /// </summary>
    [Fact]
    public void TheVersionsOfAnAbilityMustFitTogether()
    {
        (AbilityDefinition[] Abilities, string Message)[] cases =
        [
            ([Ability("A", 2, SlotId.Basic), Ability("A", 4, SlotId.Basic)],
                "The lowest Level AbilityDefinition with the Name A does not match the required minimum level of 1 for the SlotId Basic"),
            ([Ability("A", 1, SlotId.Basic), Ability("A", 1, SlotId.Basic)],
                "The Level (1) is the same for both AbilityDefinitions: A1 and A1."),
            ([Ability("A", 1, SlotId.Basic), Ability("A", 2, SlotId.Activated)],
                "The SlotId for AbilityDefinition A2 does not match that of the other definitions with the same Name"),
        ];
        Assert.All(cases, each => Assert.Equal(
            each.Message, Assert.Throws<ArgumentException>(() => new AbilityDefinitionParser(each.Abilities, [])).Message));
    }

    [Theory]
    [InlineData(SlotId.Reactive2, "Parry", "SlotId for ability Parry3 owned by Hero_C did not match the expected slot Reactive2.")]
    [InlineData(SlotId.Basic, "Yawn", "No AbilityDefinitions for an ability with the name Yawn were found (owned by Hero_C).")]
    public void AnOwnerCanOnlyNameAbilitiesOfItsSlots(SlotId slot, string name, string message) => Assert.Equal(
        message,
        Assert.Throws<ArgumentException>(() => new AbilityDefinitionParser(s_abilities, [Owner("Hero_C", (slot, name))])).Message);

    /// <summary>
    /// The constructor has already registered the owner, so the call that follows is the second
    /// time.
    /// </summary>
    [Fact]
    public void AnOwnerCannotBeAddedTwice() =>
        Assert.Throws<ArgumentException>(() => new AbilityDefinitionParser(s_abilities, [s_owner]).AddAbilityOwners([s_owner]));

    /// <summary>
    /// The id is the name followed by the level, such as Strike5, and the expected messages and
    /// lists rely on that form.
    /// </summary>
    static AbilityDefinition Ability(string name, int level, SlotId slot) => new(name + level, name, level, slot, null);

    /// <summary>
    /// A slot can be given once per owner, since ToDictionary throws on a repeated key.
    /// </summary>
    static IAbilityOwnerDefinition Owner(string id, params (SlotId Slot, string Name)[] abilities) =>
        new FakeOwner(id, abilities.ToDictionary(ability => ability.Slot, ability => ability.Name));

    sealed record FakeOwner(string Id, IReadOnlyDictionary<SlotId, string> OwnedAbilityNames) : IAbilityOwnerDefinition;
}
