namespace Orlend.Sdk.ModelFramework;

using System.Runtime.CompilerServices;

public static class ModelRefExtensions
{
    public static ModelRef<T> ToRef<T>(this T model) where T : class, IModel => new(model);

    /// <summary>The model behind a member of a command; fails, naming the member, when there is none.</summary>
    public static T GetRequired<T>(
        this ModelRef<T>? reference, [CallerArgumentExpression(nameof(reference))] string member = "")
        where T : class, IModel => reference?.Ref ?? throw new MissingMemberException(member);

    /// <summary>Whether the reference points to a model nested in a shared model.</summary>
    public static bool IsSharedModelRef(this IModelRef modelRef) => modelRef.RefId < 0;
}
