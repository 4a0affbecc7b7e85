/*
 * Lets a method return its error instead of throwing it: the implicit conversions wrap either a
 * value or an exception.
 */
namespace Corvel.Extensions;

using System.Diagnostics.CodeAnalysis;

/// <summary>A value, or the error for which there is none.</summary>
public readonly struct TryResult<T>
{
    public readonly T? value;
    public readonly Exception? exception;

    public TryResult(T value) => this.value = value;

    public TryResult(Exception exception) => this.exception = exception;

    /// <summary>
    /// Judged by the exception alone, so a null value or a default instance counts as completed.
    /// </summary>
    [MemberNotNullWhen(false, nameof(exception))]
    public bool completed => exception is null;

    public static implicit operator TryResult<T>(T value) => new(value);
    public static implicit operator TryResult<T>(Exception exception) => new(exception);

    public void Deconstruct(out T? value, out Exception? exception) => (value, exception) = (this.value, this.exception);
}
