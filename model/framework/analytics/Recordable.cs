/*
 * Collects named values as text until PopRecords hands them over. The RecordField overloads write
 * to one dictionary, so a later value under the same key replaces the earlier one. ParentName is
 * not part of the fields and survives the handover.
 */
namespace Orlend.Sdk.ModelFramework;

using System.Globalization;

/// <summary>One analytics record: field names and the texts of their values.</summary>
public class Recordable : IRecordable
{
    Dictionary<string, string> _fields = [];

    /// <summary>The name under which the record is filed: the type of the command or object that it describes.</summary>
    public string? ParentName { get; set; }

    public bool HasRecords => _fields.Count > 0;

    /// <summary>
    /// Null becomes an empty text, so the key is still sent and HasRecords turns true.
    /// </summary>
    public void RecordField(string key, string? value) => _fields[key] = value ?? "";

    public void RecordField(string key, int value) => RecordFormattable(key, value);

    public void RecordField(string key, uint value) => RecordFormattable(key, value);

    public void RecordField(string key, short value) => RecordFormattable(key, value);

    public void RecordField(string key, ushort value) => RecordFormattable(key, value);

    public void RecordField(string key, long value) => RecordFormattable(key, value);

    public void RecordField(string key, ulong value) => RecordFormattable(key, value);

    public void RecordField(string key, float value) => RecordFormattable(key, value);

    public void RecordField(string key, double value) => RecordFormattable(key, value);

    public void RecordField(string key, bool value) => _fields[key] = value.ToString();

    public void RecordField(string key, Guid value) => _fields[key] = value.ToString();

    public void RecordField(string key, object value) => _fields[key] = value.ToString() ?? "";

    public void RecordFields(Recordable? other)
    {
        if (other is null) return;
        // Copies the entries and leaves the other record filled; on equal keys the other record
        // wins.
        foreach (var (key, value) in other._fields)
            _fields[key] = value;
    }

    /// <summary>Hands the fields over and starts empty again.</summary>
    public virtual Dictionary<string, string> PopRecords()
    {
        // Swapping in a new dictionary instead of clearing the old one keeps the caller's result
        // untouched by later records.
        var popped = _fields;
        _fields = [];
        return popped;
    }

    /// <summary>
    /// The invariant culture writes 1.5 as "1.5" even on a device whose language uses a decimal
    /// comma.
    /// </summary>
    void RecordFormattable(string key, IFormattable value) =>
        _fields[key] = value.ToString(null, CultureInfo.InvariantCulture);
}
