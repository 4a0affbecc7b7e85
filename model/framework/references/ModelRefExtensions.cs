namespace Orlend.Sdk.ModelFramework;

using System.Runtime.CompilerServices;

public static class ModelRefExtensions
{
    /// <summary>A command's reference to one of its arguments; fails, naming the argument, when it is missing.</summary>
    public static ModelRef<T> ToRef<T>(this T model, [CallerArgumentExpression(nameof(model))] string argument = "")
        where T : class, IModel
    {
        ArgumentNullException.ThrowIfNull(model, argument);
        return new ModelRef<T>(model);
    }

    /// <summary>The model behind a member of a command; fails, naming the member, when there is none.</summary>
    public static T GetRequired<T>(
        this ModelRef<T>? reference, [CallerArgumentExpression(nameof(reference))] string member = "")
        where T : class, IModel => reference?.Ref ?? throw new MissingMemberException(member);

    /// <summary>Whether the reference points to a model nested in a shared model.</summary>
    public static bool IsSharedModelRef(this IModelRef modelRef) => modelRef.RefId < 0;
}
