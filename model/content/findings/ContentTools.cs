namespace Orlend.Sdk.ContentManagement.Validation;

using System.Reflection;

// What programs that prepare content agree upon: one reads the sheets, one makes values of their cells, one checks them.
// The game reads finished documents and needs none of it.

/// <summary>One check of all sheets.</summary>
public interface IGameDataValidator
{
    Task<IEnumerable<ValidationFinding>> ValidateAsync(IGameDataDictionary gameData, IGameDataValidatorContext context);
}

/// <summary>What a check may use besides the sheets.</summary>
public interface IGameDataValidatorContext
{
    ILoggingService Log { get; }

    IContainerInfoProvider ContainerInfo { get; }

    string ProjectRootDirectory { get; }
}

/// <summary>All sheets by their names.</summary>
public interface IGameDataDictionary : IReadOnlyDictionary<string, IGameDataSheet>
{
    IReadOnlyCollection<string> KnownLocales { get; }
}

/// <summary>Rows of values by the names of their columns.</summary>
public interface IGameDataSheet : IReadOnlyList<IReadOnlyDictionary<string, object?>>;

/// <summary>Makes a member's value of what stands in a cell.</summary>
public interface IGameDataFieldConverter
{
    int Priority { get; }

    bool CanConvert(Type targetType);

    /// <returns>What is wrong with the input; none when it was converted.</returns>
    string? TryConvert(object? input, Type targetType, MemberInfo targetMember, IFieldConversionContext context, out object? result);
}

/// <summary>Makes what stands in a cell of a member's value.</summary>
public interface IGameDataFieldSerializer
{
    int Priority { get; }

    bool CanSerialize(Type targetType);

    object? Serialize(object? value, Type memberType, Type targetType);
}

/// <summary>Lets a converter leave parts of its value to the others.</summary>
public interface IFieldConversionContext
{
    /// <returns>What is wrong with the input; none when it was converted.</returns>
    string? TryConvert(object? input, Type targetType, MemberInfo targetMember, out object? result);
}

/// <summary>Tells which type of the game a kind of content becomes.</summary>
public interface IContainerInfoProvider
{
    Type GetTypeOfContentType(string contentType);

    IReadOnlyDictionary<string, MemberInfo> GetMembersOfContentType(string contentType);
}
