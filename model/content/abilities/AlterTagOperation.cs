namespace Corvel.Model.Ged.Ability;

/// <summary>What an effect does to the tags of its target.</summary>
public enum AlterTagOperation
{
    AddTag = 0,
    RemoveTag = 1,
    Clear = 2,
}
