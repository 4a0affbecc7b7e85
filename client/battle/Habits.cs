namespace Corvel.Battle;

static class Habits
{
    /// <summary>What pops up over fighters when they do something unasked: the name that stands on their card.</summary>
    public static string CallHabit(this ILocalizationProvider texts, PlayerModel player, string ownerId, int level, SlotId slot) =>
        player.AbilityDefinitionProvider.GetAbilitiesForLevel(ownerId, level)?.GetValueOrDefault(slot) is { } habit
            ? texts.Get("k3v.ReactiveActivated", texts.Get(habit.NameKey))
            : "";
}
