namespace Corvel.Model.Ged.Ability;

using Newtonsoft.Json.Linq;

/// <summary>One effect with the arguments that its kind calls for.</summary>
public sealed class EffectDefinition : IValidData, IEquatable<EffectDefinition>
{
    volatile IValidData? _lastDeserializedArguments;
    JObject _arguments = null!;

    public EffectDefinition()
    {
    }

    public EffectDefinition(EffectId effectId, JObject arguments)
    {
        EffectId = effectId;
        Arguments = arguments;
        ThrowIfInvalid();
    }

    public EffectId EffectId { get; internal set; }

    /// <summary>Null until a document supplies it; effects that need no arguments have an empty object.</summary>
    public JObject Arguments
    {
        get => _arguments;
        internal set
        {
            _arguments = value;
            _lastDeserializedArguments = null;
        }
    }

    /// <summary>
    /// The arguments as the battle last read them. Definitions are shared between battles, so the whole record
    /// is replaced at once; every reading of one definition gives an equal one.
    /// </summary>
    public IValidData? LastDeserializedArguments => _lastDeserializedArguments;

    /// <summary>
    /// Reads the arguments as the record that the effect works with, and checks it. Every fighter of every battle asks for
    /// it, so it is read only once.
    /// </summary>
    public T Deserialize<T>() where T : IValidData
    {
        if (_lastDeserializedArguments is T known) return known;
        var record = ArgumentRecord.Read<T>(Arguments, EffectId.ToString());
        _lastDeserializedArguments = record;
        return record;
    }

    public void ThrowIfInvalid()
    {
        EffectId.ThrowIfNotDefined(nameof(EffectId));
        if (Arguments is null) Arguments.ThrowIfNull($"{nameof(Arguments)} on {EffectId}");
    }

    public bool Equals(EffectDefinition? other) =>
        other is not null && EffectId == other.EffectId && ReferenceEquals(Arguments, other.Arguments);

    public override bool Equals(object? obj) => Equals(obj as EffectDefinition);

    public override int GetHashCode() => HashCode.Combine(EffectId, Arguments);
}
