namespace Corvel.Model.PlayerSupport;

/// <summary>
/// What customer support sees of a player: a table for each side of the game. A part that the player does not have leaves its
/// table empty.
/// </summary>
public static partial class SupportViews
{
    /// <summary>By the names under which support asks for them.</summary>
    public static IReadOnlyDictionary<string, SupportViewDefinition> Definitions { get; } = new SupportViewDefinition[]
    {
        new("Battlepasses", ListBattlepassMilestones),
        new("Characters", ListCharacters),
        new("Currencies", ListCurrencies),
        new("Equipment", ListEquipment),
        new("Progress", ListProgress),
        new("AdventureDetails", ListAdventureInfo),
        new("AdventureAllies", ListAdventureAllies),
        new("AdventureRelics", ListAdventureRelics),
        new("AdventureQuests", ListAdventureQuests),
        new("AdventureRewards", ListAdventureRewards),
        new("EventQuests", ListEventQuests),
        new("EventQuestsTasks", ListEventQuestsTasks),
        new("Support_RemovableItems", ListRemovableInventoryItems),
        new("BlockedPlayers", ListBlockedPlayers),
    }.ToOrderedDictionary(view => view.Name);

    public static PlayerModel Validate(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        contentManager.ThrowIfNull(nameof(contentManager));
        primaryModel.ThrowIfNull(nameof(primaryModel));
        builder.ThrowIfNull(nameof(builder));
        return primaryModel as PlayerModel ?? throw new ArgumentException(
            $"Type is {primaryModel.GetType().FullName}, which is not assignable to PlayerModel", nameof(primaryModel));
    }

    static void ListBlockedPlayers(IContentManager contentManager, IPrimaryModel primaryModel, ISupportViewBuilder builder)
    {
        foreach (var blocked in Validate(contentManager, primaryModel, builder).BlockedPlayers?.BlockedPlayers ?? [])
            builder.AddRow().AddValue(blocked.ToString());
    }

    /// <summary>All rows of a table are equally wide: what is missing stays empty.</summary>
    static void AddRow(this ISupportViewBuilder builder, int width, params string?[] values)
    {
        builder.AddRow();
        for (var column = 0; column < width; column++)
            builder.AddValue(column < values.Length ? values[column] : null);
    }

    static string YesOrNo(bool answer) => answer ? "Yes" : "No";
}
