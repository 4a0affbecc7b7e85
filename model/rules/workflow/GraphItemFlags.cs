/*
 * Marks a node as entry, exit or both at once.
 */
namespace Orlend.Sdk.MissionManagement;

[Flags]
public enum GraphItemFlags
{
    Entry = 1,
    Exit = 2,
}
