namespace Corvel.Model.Ged;

/// <summary>
/// Marks a table that a document has to fill. It is refused when it is empty and its records are of the kind that checks
/// itself; the log calls it by this name.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RequiredRecordsAttribute(string name) : Attribute
{
    public string Name => name;
}
