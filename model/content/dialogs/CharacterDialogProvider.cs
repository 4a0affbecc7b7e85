/*
 * Turns the flat list of dialog lines into sequences, once, in the constructor. ParseId splits
 * each id, and a single malformed one makes the whole construction fail.
 */
namespace Corvel.Model;

using System.Globalization;
using System.Text.RegularExpressions;

[ContentTypeProvider(
    "CharacterDialogData", "JsonCharacterDialogData", "JsonCharacterDialogData", typeof(CharacterDialogContainer), false)]
public sealed partial class CharacterDialogProvider : ICharacterDialogProvider, IContentProvider
{
    /// <summary>
    /// Sequences keep the order in which they first appear. Lines are sorted by number, so 2 comes
    /// before 10, gaps do no harm, and lines with the same number keep their given order.
    /// </summary>
    public CharacterDialogProvider(CharacterDialogContainer container) =>
        DefinitionSequences = new OrderedDictionary<string, IReadOnlyList<CharacterDialogDefinition>>(
            container.Definitions
                .Select(line => (Line: line, Place: ParseId(line.Id)))
                .GroupBy(line => line.Place.SequenceId)
                .Select(sequence => KeyValuePair.Create<string, IReadOnlyList<CharacterDialogDefinition>>(
                    sequence.Key, [.. sequence.OrderBy(line => line.Place.Order).Select(line => line.Line)])));

    public IReadOnlyDictionary<string, IReadOnlyList<CharacterDialogDefinition>> DefinitionSequences { get; }

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>
    {
        [nameof(DefinitionSequences)] = DefinitionSequences,
    };

    static (string SequenceId, int Order) ParseId(string id)
    {
        // The first group is greedy and takes all but the last number: "Intro.2.10" gives sequence
        // "Intro.2" and order 10. A number beyond the int range throws an OverflowException.
        var match = DefinitionIdPattern().Match(id);
        if (!match.Success)
            throw new ArgumentException($"Character dialog with id '{id}' doesn't follow the id naming standard.");
        return (
            match.Groups["SequenceId"].Value,
            int.Parse(match.Groups["OrderInSequence"].Value, CultureInfo.InvariantCulture));
    }

    [GeneratedRegex(@"(?<SequenceId>[\w\.]+)\.(?<OrderInSequence>\d+)", RegexOptions.CultureInvariant)]
    private static partial Regex DefinitionIdPattern();
}
