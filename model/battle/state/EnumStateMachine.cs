namespace Corvel.Model.Battle.Common;

/// <summary>
/// The state of a part of the battle. It starts at the member with value 0. Being a mutable value it must be kept in a
/// field that is not readonly.
/// </summary>
public struct EnumStateMachine<TEnum> : IEquatable<EnumStateMachine<TEnum>> where TEnum : struct, Enum
{
    public TEnum State { get; set; }

    public void SwitchState(TEnum to) => State = to;

    public readonly void EnsureState(TEnum expected)
    {
        if (!EqualityComparer<TEnum>.Default.Equals(State, expected))
            throw new InvalidOperationException($"Expected the state to be {expected} but actual state is {State}");
    }

    public readonly void EnsureNotState(TEnum state)
    {
        if (EqualityComparer<TEnum>.Default.Equals(State, state))
            throw new InvalidOperationException($"Expected the state to NOT be {state} but it is.");
    }

    public readonly bool Equals(EnumStateMachine<TEnum> other) => EqualityComparer<TEnum>.Default.Equals(State, other.State);

    public override readonly bool Equals(object? obj) => obj is EnumStateMachine<TEnum> other && Equals(other);

    public override readonly int GetHashCode() => State.GetHashCode();

    public static bool operator ==(EnumStateMachine<TEnum> left, EnumStateMachine<TEnum> right) => left.Equals(right);

    public static bool operator !=(EnumStateMachine<TEnum> left, EnumStateMachine<TEnum> right) => !left.Equals(right);
}
