/*
 * Turns a text into records in two passes. A Scanner first cuts the whole text into category, id
 * and amount strings, group by group; then the records are built and finalized. Bad syntax and
 * unreadable amounts both end in an InvalidOperationException, so a caller gets the complete list
 * or nothing.
 */
namespace Orlend.Sdk.InventoryManagement.Parsers;

using System.Globalization;

/// <summary>Reads texts such as <c>Currency { Gold(100), Gems(5) }; Character { Hero_A(1) }</c>.</summary>
public static class ItemParser
{
    /// <summary>Separators may be doubled or left out; a group of nothing but commas is empty.</summary>
    public static List<T> ParseToItemDefinitions<T>(string value) where T : InventoryItemData, new()
    {
        if (value is null) throw new ArgumentNullException(nameof(value), "Value may not be null");

        var scanner = new Scanner(value);
        var items = new List<(string Category, string Id, string Amount)>();
        // The body runs at least once, so an empty or blank text fails for want of a category,
        // while a lone semicolon gives an empty list.
        do
        {
            if (!scanner.TryTake(';')) ReadGroup(ref scanner, items);
        }
        while (!scanner.IsAtEnd);

        // Converts every amount before any record is finalized. A number too large for long passes
        // the scanner and fails here.
        var records = items.ConvertAll(item => new T
        {
            Id = item.Id,
            ItemTypeString = item.Category,
            Amount = long.TryParse(item.Amount, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var amount)
                ? amount
                : throw new InvalidOperationException($"Populate error: Can't parse {item.Amount} to long"),
        });
        foreach (var record in records)
            record.FinalizePopulate();
        return records;
    }

    /// <summary>
    /// The scanner is a struct and must come by ref, or the caller's copy would stay in front of
    /// the group.
    /// </summary>
    static void ReadGroup(ref Scanner scanner, List<(string Category, string Id, string Amount)> items)
    {
        var category = scanner.TakeWord();
        scanner.Take('{');
        do
        {
            // In a do-while, continue goes to the closing brace check, so a trailing comma may end
            // the group. Braces with nothing between them fail, since an id is expected.
            if (scanner.TryTake(',')) continue;
            var id = scanner.TakeWord();
            scanner.Take('(');
            var amount = scanner.TakeNumber();
            scanner.Take(')');
            items.Add((category, id, amount));
        }
        while (!scanner.TryTake('}'));
    }

    /// <summary>Takes one piece after the other and the blanks behind it; never looks back.</summary>
    ref struct Scanner
    {
        /// <summary>
        /// Starts with a non-blank character or is empty, because the constructor and Advance both
        /// trim. That is why IsAtEnd holds after trailing blanks.
        /// </summary>
        ReadOnlySpan<char> _rest;

        public Scanner(string text) => _rest = text.AsSpan().TrimStart();

        public readonly bool IsAtEnd => _rest.IsEmpty;

        public bool TryTake(char expected)
        {
            if (!_rest.StartsWith(expected)) return false;
            Advance(1);
            return true;
        }

        public void Take(char expected)
        {
            if (!TryTake(expected)) throw Failure();
        }

        public string TakeWord()
        {
            var length = 0;
            while (length < _rest.Length && (char.IsLetterOrDigit(_rest[length]) || _rest[length] == '_'))
                length++;
            return TakePiece(length, minLength: 1);
        }

        public string TakeNumber()
        {
            var signLength = _rest.StartsWith('-') ? 1 : 0;
            var length = signLength;
            while (length < _rest.Length && char.IsDigit(_rest[length]))
                length++;
            // A sign needs a digit behind it: "-5" has length 2 and passes, "-" has length 1 where
            // 2 is required and fails.
            return TakePiece(length, signLength + 1);
        }

        string TakePiece(int length, int minLength)
        {
            if (length < minLength) throw Failure();
            var piece = _rest[..length].ToString();
            Advance(length);
            return piece;
        }

        void Advance(int length) => _rest = _rest[length..].TrimStart();

        static InvalidOperationException Failure() => new("ItemParser regex failure");
    }
}
