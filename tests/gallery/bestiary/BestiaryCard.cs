namespace Corvel.Gallery;

/// <summary>What stands on one card of the bestiary.</summary>
/// <param name="Picture">The address by which the game asks for it.</param>
/// <param name="Columns">How wide the one shown is on the enemies' board.</param>
/// <param name="Numbers">Each behind its icon.</param>
sealed record BestiaryCard(
    string Picture, int Columns, FactionColor Craft, string Name, string Kind,
    IReadOnlyList<(string Icon, string Number)> Numbers, IReadOnlyList<(string Title, string Text)> Abilities);
