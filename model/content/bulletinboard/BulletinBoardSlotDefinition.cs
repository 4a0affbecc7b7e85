/*
 * Sets the odds for one slot of the bulletin board at one board level, with one weight for each
 * quest level from 1 to 9. Further quest levels would need further properties here.
 */
namespace Corvel.Model.Ged;

/// <summary>A slot of the bulletin board at one level of the board, and how likely it offers a quest of each level.</summary>
[ContentType("BulletinBoardSlotDefinition", "BulletinBoard", "{ContentType}", true)]
[View("Bulletin board slots", [nameof(Id)])]
public sealed class BulletinBoardSlotDefinition : IGameDataEntry
{
    [Required]
    public string Id { get; init; } = null!;

    /// <summary>
    /// Board levels start at 1, while slot numbers may start at 0.
    /// </summary>
    [NumberRange(1, int.MaxValue)]
    public int BoardLevel { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int Slot { get; init; }

    /// <summary>
    /// The number in the name is the quest level, not the slot or board level. A weight may be 0
    /// but not negative.
    /// </summary>
    [NumberRange(0, int.MaxValue)]
    public int LevelWeight1 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight2 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight3 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight4 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight5 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight6 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight7 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight8 { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int LevelWeight9 { get; init; }
}
