namespace Corvel.Engine;

/// <summary>
/// Marks a public member that follows from other settings or belongs to the running game: a template may give it,
/// but copies and written templates leave it out.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;
