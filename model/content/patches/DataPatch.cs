/*
 * Turns one patch record, read from JSON or built in code, into value replacements.
 * GetReplacements looks at the fields in a fixed order: a new absolute value wins, then an id
 * selector leads to a multiplier, and only without both is the block of lines read. Each line of
 * that block that is neither empty nor starts with # goes through ReadReplacement, which splits it
 * with ReadCsvLine and picks the replacement class by the kind column. All replacements of a patch
 * carry its one priority.
 */
namespace Orlend.Sdk.ContentManagement;

using System.Text;
using Newtonsoft.Json;

/// <summary>
/// Changes single values of content records without touching their documents: one value, or a block of lines with the
/// columns record type, field, id selector, kind (Absolute, Multiplier, Concatenation) and value.
/// </summary>
public sealed class DataPatch
{
    const int ColumnCount = 5;

    [JsonProperty("TargetType")]
    string? _targetType;

    [JsonProperty("IdSelector")]
    string? _idSelector;

    [JsonProperty("Field")]
    string? _field;

    [JsonProperty("Multiplier")]
    FixedPoint _multiplier;

    [JsonProperty("AbsoluteNewValue")]
    string? _absoluteNewValue;

    [JsonProperty("MultipleValues")]
    string? _multipleValues;

    [JsonProperty("Priority")]
    int _priority;

    /// <summary>
    /// Json.NET can create the patch here and then fill the private fields through their
    /// JsonProperty attributes.
    /// </summary>
    public DataPatch()
    {
    }

    public DataPatch(string targetType, string multipleValues, int priority)
    {
        ThrowIfEmpty(multipleValues, nameof(multipleValues));
        _targetType = targetType;
        _multipleValues = multipleValues;
        _priority = priority;
    }

    public DataPatch(string targetType, string idSelector, string field, string absoluteNewValue, int priority)
    {
        ArgumentNullException.ThrowIfNull(absoluteNewValue);
        // An empty value must be refused, since GetReplacements would take it for a missing one
        // and go on to the multiplier.
        ThrowIfEmpty(absoluteNewValue, nameof(absoluteNewValue));
        _targetType = targetType;
        _idSelector = idSelector;
        _field = field;
        _absoluteNewValue = absoluteNewValue;
        _priority = priority;
    }

    public DataPatch(string targetType, string idSelector, string field, FixedPoint multiplier, int priority)
    {
        _targetType = targetType;
        _idSelector = idSelector;
        _field = field;
        _multiplier = multiplier;
        _priority = priority;
    }

    /// <summary>Builds the replacements one by one; a faulty line fails when its turn comes.</summary>
    public IEnumerable<IValueReplacement> GetReplacements()
    {
        if (!string.IsNullOrEmpty(_absoluteNewValue))
            return [new AbsoluteValueReplacement(_targetType, _field, _idSelector, _absoluteNewValue, _priority)];
        if (!string.IsNullOrEmpty(_idSelector))
            return [new MultiplierValueReplacement(_targetType, _field, _idSelector, _multiplier, _priority)];
        if (_multipleValues is null)
            throw new InvalidOperationException($"The data patch of {_targetType} has neither a new value nor an id selector nor multiple values.");
        // Lines may end in \n or \r\n. The split comes before quotes are read, so a quoted value
        // cannot span lines. The query is lazy: each enumeration parses the text again and creates
        // new replacements.
        return _multipleValues.Split('\n')
            .Select(line => line.EndsWith('\r') ? line[..^1] : line)
            .Where(line => line is not ("" or ['#', ..]))
            .Select(ReadReplacement);
    }

    /// <summary>Splits a line at its commas. Quotes keep commas together; inside them two quotes stand for one.</summary>
    public static IEnumerable<string> ReadCsvLine(string line)
    {
        // The line a,"b,c","x""y" gives the columns a, then b,c, then x"y. An empty line gives one
        // empty column, and an unclosed quote draws the rest of the line into the last column.
        var column = new StringBuilder();
        var quoted = false;
        for (var i = 0; i < line.Length; i++)
        {
            if (line[i] == '"')
            {
                // The index steps over the second quote of a pair, so that it does not end the
                // quoted part.
                if (quoted && i + 1 < line.Length && line[i + 1] == '"')
                    column.Append(line[++i]);
                else
                    quoted = !quoted;
            }
            else if (line[i] == ',' && !quoted)
            {
                yield return column.ToString();
                column.Clear();
            }
            else
            {
                column.Append(line[i]);
            }
        }
        yield return column.ToString();
    }

    IValueReplacement ReadReplacement(string line)
    {
        var columns = ReadCsvLine(line).ToArray();
        // Columns past the fifth are ignored.
        if (columns.Length < ColumnCount)
            throw new InvalidOperationException($"A line of a data patch needs {ColumnCount} columns: {line}");
        var (targetType, field, idSelector, kind, value) = (columns[0], columns[1], columns[2], columns[3], columns[4]);
        // A line without a record type of its own falls back to the one of the patch.
        if (targetType == "") targetType = _targetType;
        // Only the first letter of the kind counts, in either case, so "Mult" and "m" both
        // multiply; an empty kind is refused.
        return kind switch
        {
            ['A' or 'a', ..] => new AbsoluteValueReplacement(targetType, field, idSelector, value, _priority),
            ['M' or 'm', ..] => new MultiplierValueReplacement(targetType, field, idSelector, new FixedPoint(value), _priority),
            ['C' or 'c', ..] => new ConcatenationValueReplacement(targetType, field, idSelector, value, _priority),
            _ => throw new InvalidOperationException($"Unknown replacement type '{kind}'"),
        };
    }

    static void ThrowIfEmpty(string? value, string parameter)
    {
        if (string.IsNullOrEmpty(value)) throw new ArgumentException("Value may not be empty or null", parameter);
    }
}
