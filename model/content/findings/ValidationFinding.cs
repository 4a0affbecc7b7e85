/*
 * Represents one result of a content check, with its severity and as much of its place as is
 * known. The static factories fix the severity and leave null the parts that do not apply, from a
 * general finding down to a single item. CompareTo puts findings in report order, and ToString
 * writes one as a single line that leaves out empty parts.
 */
namespace Orlend.Sdk.ContentManagement.Validation;

using System.Text;

/// <summary>
/// The numbers must rise with severity, because CompareTo ranks findings by them.
/// </summary>
public enum FindingSeverity
{
    Info = 0,
    Warning = 1,
    Error = 2,
}

/// <summary>
/// Something that a check of the content found, and where: in a sheet, in one of its columns or in one item.
/// Findings sort the worst first, then by place.
/// </summary>
public sealed record ValidationFinding(
    FindingSeverity Severity, string? Message, string? SheetName, string? ColumnName, string? ItemId, int? LineNumber)
    : IComparable<ValidationFinding>
{
    public static ValidationFinding CreateError(string message) => General(FindingSeverity.Error, message);

    public static ValidationFinding CreateWarning(string message) => General(FindingSeverity.Warning, message);

    public static ValidationFinding CreateInfo(string message) => General(FindingSeverity.Info, message);

    /// <summary>
    /// Column and item stay null, which sorts a sheet's own findings before those on its items when
    /// the severity is equal.
    /// </summary>
    public static ValidationFinding CreateErrorForSheet(string sheetName, string message, int? lineNumber) =>
        new(FindingSeverity.Error, message, sheetName, null, null, lineNumber);

    public static ValidationFinding CreateWarningForSheet(string sheetName, string message, int? lineNumber) =>
        new(FindingSeverity.Warning, message, sheetName, null, null, lineNumber);

    public static ValidationFinding CreateInfoForSheet(string sheetName, string message, int? lineNumber) =>
        new(FindingSeverity.Info, message, sheetName, null, null, lineNumber);

    public static ValidationFinding CreateErrorForColumn(
        string sheetName, string columnName, string message, int? lineNumber) =>
        new(FindingSeverity.Error, message, sheetName, columnName, null, lineNumber);

    public static ValidationFinding CreateWarningForColumn(
        string sheetName, string columnName, string message, int? lineNumber) =>
        new(FindingSeverity.Warning, message, sheetName, columnName, null, lineNumber);

    public static ValidationFinding CreateInfoForColumn(
        string sheetName, string columnName, string message, int? lineNumber) =>
        new(FindingSeverity.Info, message, sheetName, columnName, null, lineNumber);

    public static ValidationFinding CreateErrorForItem(
        string sheetName, string columnName, string itemId, string message, int? lineNumber) =>
        new(FindingSeverity.Error, message, sheetName, columnName, itemId, lineNumber);

    public static ValidationFinding CreateWarningForItem(
        string sheetName, string columnName, string itemId, string message, int? lineNumber) =>
        new(FindingSeverity.Warning, message, sheetName, columnName, itemId, lineNumber);

    public static ValidationFinding CreateInfoForItem(
        string sheetName, string columnName, string itemId, string message, int? lineNumber) =>
        new(FindingSeverity.Info, message, sheetName, columnName, itemId, lineNumber);

    /// <summary>
    /// Compares field by field, and the first difference decides. The item is compared before the
    /// column, so findings on one item stay together.
    /// </summary>
    public int CompareTo(ValidationFinding? other)
    {
        // By the usual .NET convention, any instance sorts after null.
        if (other is null) return 1;
        // Severity has its operands swapped to turn the order round: for an Error against an Info,
        // 0 is compared with 2, which is negative, so the Error comes first. The strings compare
        // ordinally, so the order does not depend on the culture, and a null sorts before any
        // text.
        ReadOnlySpan<int> differences =
        [
            other.Severity.CompareTo(Severity),
            string.CompareOrdinal(SheetName, other.SheetName),
            string.CompareOrdinal(ItemId, other.ItemId),
            string.CompareOrdinal(ColumnName, other.ColumnName),
            Nullable.Compare(LineNumber, other.LineNumber),
            string.CompareOrdinal(Message, other.Message),
        ];
        foreach (var difference in differences)
        {
            if (difference != 0) return difference;
        }
        // Reached only when all six fields match, which agrees with the equality of the record.
        return 0;
    }

    public override string ToString()
    {
        var text = new StringBuilder($"[Severity={Severity}");
        Append(nameof(Message), Message);
        Append(nameof(SheetName), SheetName);
        Append(nameof(ItemId), ItemId);
        Append(nameof(ColumnName), ColumnName);
        if (LineNumber is { } line) text.Append($" LineNumber={line}");
        return text.Append(']').ToString();

        // Skips null and empty values, so a general finding shows just its severity and message.
        void Append(string name, string? value)
        {
            if (!string.IsNullOrEmpty(value)) text.Append($" {name}=\"{value}\"");
        }
    }

    /// <summary>
    /// With no place at all, these sort ahead of placed findings of the same severity.
    /// </summary>
    static ValidationFinding General(FindingSeverity severity, string message) =>
        new(severity, message, null, null, null, null);
}
