namespace Corvel.DevTools;

using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text;

/// <summary>
/// Orders with a name and arguments: <c>coins 500</c>, <c>say "good evening"</c>, <c>go [2 3.5]</c>. What is wrong with one stands in
/// the log.
/// </summary>
public static class DebugLogConsole
{
    const BindingFlags AnyMethod = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    static readonly Type[] ParameterTypes = [typeof(int), typeof(float), typeof(bool), typeof(string), typeof(Vector2), typeof(Vector3), typeof(Vector4)];
    static readonly PerWorld<Registry> Known = new();

    public static void AddCommandStatic(string command, string methodName, Type ownerType) => AddCommand(command, methodName, ownerType, null);

    public static void AddCommandInstance(string command, string methodName, object? instance)
    {
        if (instance is null) Log.Error("Instance can't be null!");
        else AddCommand(command, methodName, instance.GetType(), instance);
    }

    public static void AddCommand(string command, string methodName, Type ownerType, object? instance) =>
        Known.Current.Add(command, methodName, ownerType, instance);

    public static void LogAllCommands()
    {
        var signatures = Known.Current.Methods.Select(entry => $"\n- {entry.Key}: {Describe(entry.Value.Method)}");
        Log.Info("Available commands:" + string.Concat(signatures.DefaultIfEmpty("\nnone")));
    }

    public static void ExecuteCommand(string line)
    {
        try
        {
            var words = Split(line);
            if (!Known.Current.Methods.TryGetValue(words[0], out var order)) throw new FormatException($"Can't find command: {words[0]}");
            Log.Info($"Executing command: {words[0]}");
            var parameters = order.Method.GetParameters();
            if (words.Count - 1 != parameters.Length) throw new FormatException($"Parameter count mismatch: {parameters.Length} parameters are needed");
            object[] arguments = [.. parameters.Select((parameter, place) => Read(words[place + 1], parameter.ParameterType))];
            order.Method.Invoke(order.Instance, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (FormatException mistake)
        {
            Log.Error(mistake.Message);
        }
    }

    static string Describe(MethodInfo method) => new StringBuilder(method.ToString())
        .Replace("Void ", "").Replace("System.", "").Replace("Single", "Float").Replace("Int32", "Integer").ToString();

    /// <summary>At every blank, except within quotes and brackets.</summary>
    static List<string> Split(string line)
    {
        var (words, word, isQuoted, isVector) = (new List<string>(), new StringBuilder(), false, false);
        foreach (var letter in line)
        {
            if (letter == ' ' && !isQuoted && !isVector)
            {
                words.Add(word.ToString());
                word.Clear();
                continue;
            }
            word.Append(letter);
            if (letter == '"') isQuoted = !isQuoted;
            else if (!isQuoted && letter is '[' or '(') isVector = true;
            else if (!isQuoted && letter is ']' or ')') isVector = false;
        }
        if (isQuoted || isVector) throw new FormatException($"A string or a vector is not closed: {word}");
        words.Add(word.ToString());
        return words;
    }

    static object Read(string word, Type type)
    {
        if (type == typeof(string))
            return word is ['"', .. var text, '"'] ? text : throw new FormatException($"String is not valid: {word}. Don't forget to wrap it with double quotes");
        if (type == typeof(int))
            return int.TryParse(word, CultureInfo.InvariantCulture, out var whole) ? whole : throw new FormatException($"Can't convert {word} to integer");
        if (type == typeof(float)) return ReadFloat(word);
        if (type != typeof(bool)) return ReadVector(word, type);
        return word.ToUpperInvariant() switch
        {
            "TRUE" or "1" => true,
            "FALSE" or "0" => false,
            _ => throw new FormatException($"Can't convert {word} to boolean"),
        };
    }

    static float ReadFloat(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"Can't convert {word} to float");

    static object ReadVector(string word, Type type)
    {
        if (word is not ['[', .., ']'] and not ['(', .., ')'])
            throw new FormatException($"Vector is not valid: {word}. Don't forget to wrap it with square brackets ( [] )");
        float[] parts = [.. word[1..^1].Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(ReadFloat)];
        object vector = parts.Length switch
        {
            2 => new Vector2(parts),
            3 => new Vector3(parts),
            4 => new Vector4(parts),
            _ => throw new FormatException($"There is no vector struct of size {parts.Length}"),
        };
        return vector.GetType() == type ? vector : throw new FormatException($"Unexpected type: {vector.GetType().Name}");
    }

    sealed record ConsoleMethodInfo(MethodInfo Method, object? Instance);

    sealed class Registry
    {
        public Registry() => Add("help", nameof(LogAllCommands), typeof(DebugLogConsole), null);

        public OrderedDictionary<string, ConsoleMethodInfo> Methods { get; } = [];

        public void Add(string command, string methodName, Type ownerType, object? instance)
        {
            var method = Array.Find(ownerType.GetMethods(AnyMethod), method => method.Name == methodName && method.IsStatic == instance is null);
            if (method is null) Log.Error($"{methodName} does not exist in {ownerType.Name}");
            else if (Array.Find(method.GetParameters(), parameter => !ParameterTypes.Contains(parameter.ParameterType)) is { } strange)
                Log.Error($"{methodName} cannot be an order: nobody can write a {strange.ParameterType.Name}");
            else Methods[command] = new(method, instance);
        }
    }
}
