/*
 * Sets apart kinds of lab floor; Normal, being 0, is the default.
 */
namespace Corvel.Model.Ged;

public enum LabFloorType
{
    Normal = 0,
    Puzzle = 1,
    Elite = 2,
}
