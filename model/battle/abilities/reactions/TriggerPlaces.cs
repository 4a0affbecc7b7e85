/*
 * Maps each trigger id to its position in the list of enum values, through a table built once and
 * indexed by the id's number.
 */
namespace Corvel.Model.Battle.Ability;

/// <summary>Numbers the triggers without gaps, for lists with an entry for each.</summary>
static class TriggerPlaces
{
    static readonly TriggerId[] Triggers = Enum.GetValues<TriggerId>();
    /// <summary>
    /// Must stay below Triggers, since static fields are initialised in the order they are written
    /// and FindPlaces reads that array.
    /// </summary>
    static readonly sbyte[] Places = FindPlaces();

    public static int Count => Triggers.Length;

    /// <summary>
    /// The cast to uint turns a negative id into a huge number, so one comparison refuses both
    /// ends.
    /// </summary>
    public static int Of(TriggerId id) =>
        (uint)id < (uint)Places.Length && Places[(int)id] is >= 0 and var place
            ? place
            : throw new ArgumentOutOfRangeException(nameof(id), id, "Unknown trigger");

    static sbyte[] FindPlaces()
    {
        var places = new sbyte[(int)Triggers.Max() + 1];
        // Marks numbers that no trigger uses: ids 0, 2 and 5 give 0, -1, 1, -1, -1, 2.
        Array.Fill(places, (sbyte)-1);
        for (var i = 0; i < Triggers.Length; i++)
            places[(int)Triggers[i]] = (sbyte)i;
        return places;
    }
}
