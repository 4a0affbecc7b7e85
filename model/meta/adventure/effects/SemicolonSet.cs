namespace Corvel.Model.Adventure.ContentDefinitions;

static class SemicolonSet
{
    /// <summary>Splits the text at semicolons and drops blanks around the pieces; a missing text gives no set.</summary>
    public static ReadOnlySet<string>? Parse(string? text) => text is null
        ? null
        : new OrderedSet<string>(text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            .AsReadOnly();
}
