/*
 * Stores what rules can refer to in three tables: constants, functions behind variables, and
 * methods. A variable name stands in at most one of the first two, which both SetVariable
 * overloads enforce, while methods have names of their own. Setters store first and then raise
 * ProviderChange, on which ExpressionEvaluator evaluates its watched rules again; evaluation reads
 * back through TryGetVariable and ApplyMethod.
 */
namespace Orlend.Sdk.MissionManagement.Evaluation;

using System.Collections.Concurrent;

/// <summary>The variables, constant or computed at every read, and the methods that rules may use.</summary>
public sealed class ExpressionDataProvider : IExpressionDataProvider
{
    /// <summary>
    /// Static, so reflection over an enum is not repeated for each provider; concurrent because
    /// providers on different threads may share it.
    /// </summary>
    static readonly ConcurrentDictionary<Type, (string Name, long Value)[]> EnumMembers = [];

    readonly Dictionary<string, Value> _variables = [];
    readonly Dictionary<string, Func<Value>> _variableFunctions = [];
    readonly Dictionary<string, Func<Value, Value>> _methods = [];

    /// <summary>Raised with the name of each variable or method that was set.</summary>
    public event Action<string>? ProviderChange;

    /// <summary>
    /// A constant may be overwritten freely, but a name held by a function must be removed first.
    /// The event is raised even when the value is the same.
    /// </summary>
    public ExpressionDataProvider SetVariable(string name, Value value)
    {
        if (_variableFunctions.Count > 0 && _variableFunctions.ContainsKey(name)) throw VariableExists(name);
        _variables[name] = value;
        ProviderChange?.Invoke(name);
        return this;
    }

    public ExpressionDataProvider SetVariable(string name, Func<Value> function)
    {
        if (_variables.ContainsKey(name)) throw VariableExists(name);
        _variableFunctions[name] = function;
        ProviderChange?.Invoke(name);
        return this;
    }

    /// <summary>A method is never replaced in place: remove it first.</summary>
    public ExpressionDataProvider SetMethod(string name, Func<Value, Value> function)
    {
        if (!_methods.TryAdd(name, function))
            throw new InvalidOperationException("There already exists a method provider with name " + name);
        ProviderChange?.Invoke(name);
        return this;
    }

    public ExpressionDataProvider AddEnum<T>() where T : struct, Enum => AddEnum(typeof(T));

    /// <summary>Sets a constant such as "FeatureUnlock.Adventure" for every member.</summary>
    public ExpressionDataProvider AddEnum(Type enumType)
    {
        // Each member raises ProviderChange: adding an enum of 20 members to a started evaluator
        // evaluates its watched rules 20 times.
        foreach (var (name, value) in EnumMembers.GetOrAdd(enumType, ListMembers))
            SetVariable(name, value);
        return this;
    }

    /// <summary>
    /// Raises no event, so watched rules keep their last result until something else has them
    /// evaluated.
    /// </summary>
    public bool TryRemoveVariable(string name) => _variables.Remove(name) || _variableFunctions.Remove(name);

    public bool TryRemoveMethod(string name) => _methods.Remove(name);

    public bool IsVariableDefined(string name) => _variables.ContainsKey(name) || _variableFunctions.ContainsKey(name);

    public bool TryGetVariable(string name, out Value value)
    {
        if (_variables.TryGetValue(name, out value)) return true;
        if (!_variableFunctions.TryGetValue(name, out var function)) return false;
        // Called at each read and not remembered: a rule that names the variable twice calls it
        // twice.
        value = function();
        return true;
    }

    public Value ApplyMethod(string name, Value parameterValue) =>
        _methods.TryGetValue(name, out var method) ? method(parameterValue) : throw new UnknownMethodException(name);

    static (string Name, long Value)[] ListMembers(Type enumType)
    {
        // Names and values both come sorted by unsigned value, with aliases repeated, so they pair
        // up by position.
        var names = Enum.GetNames(enumType);
        var values = Enum.GetValuesAsUnderlyingType(enumType).Cast<IConvertible>();
        // ToInt64 would overflow on a ulong above long.MaxValue, so its bits are reinterpreted:
        // ulong.MaxValue becomes -1.
        return
        [
            .. names.Zip(values, (name, value) =>
                ($"{enumType.Name}.{name}", value is ulong large ? unchecked((long)large) : value.ToInt64(null))),
        ];
    }

    static InvalidOperationException VariableExists(string name) =>
        new("There already exists a variable provider with name " + name);
}
