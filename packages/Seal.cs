namespace Corvel.Packages;

using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

/// <summary>
/// Seals an app for macOS. Without a seal, Macs call a downloaded app damaged and offer only the Bin. This one names nobody, because a name takes a
/// certificate from Apple: Macs warn of the app, and their owners may open it all the same.
/// </summary>
static class Seal
{
    /// <param name="contents">The app's folder "Contents", complete: a file that changes from now on breaks the seal.</param>
    /// <param name="list">The list of files, still empty. Its rules are those of Apple's own tool.</param>
    public static void Close(string contents, string list)
    {
        var resources = Path.Combine(contents, "Resources");
        string Describe(Func<byte[], string> hash) => string.Concat(Archive.FilesOf(resources)
            .Select(file => $"    {new XElement("key", $"Resources/{file}")}{hash(File.ReadAllBytes(Path.Combine(resources, file)))}\n"));
        list = list.Replace("{Files}", Describe(file => $"<data>{Convert.ToBase64String(SHA1.HashData(file))}</data>"))
            .Replace("{Files2}", Describe(file => $"<dict><key>hash2</key><data>{Convert.ToBase64String(SHA256.HashData(file))}</data></dict>"));
        Directory.CreateDirectory(Path.Combine(contents, "_CodeSignature"));
        File.WriteAllText(Path.Combine(contents, "_CodeSignature", "CodeResources"), list);
        var program = Path.Combine(contents, "MacOS", "Brenmoor");
        File.WriteAllBytes(program, Sign(File.ReadAllBytes(program), File.ReadAllBytes(Path.Combine(contents, "Info.plist")), Encoding.UTF8.GetBytes(list)));
    }

    /// <summary>.NET has signed the program alone. In the place of that signature, at the end, comes one that also holds for Info.plist and the list.</summary>
    static byte[] Sign(byte[] program, byte[] info, byte[] list)
    {
        // The program begins with a head of 32 bytes and the table of its parts. So many bytes after a part's name stand these numbers.
        const int inMemory = 24, begin = 32, length = 40;
        var (code, last) = (program.AsSpan().IndexOf("__TEXT"u8), program.AsSpan().IndexOf("__LINKEDIT"u8));
        // At 20 stands the table's length. Its last line, of 16 bytes, tells where the signature begins and how long it is.
        var signature = 32 + Read(20) - 16;
        var end = Read(signature + 8);
        var signatureLength = Describe().Length;
        var lastLength = end + signatureLength - Read(last + begin);
        Write(signature + 12, signatureLength);
        Write(last + length, lastLength);
        Write(last + inMemory, (lastLength + 0x3fff) & ~0x3fff);
        return [.. program[..end], .. Describe()];

        int Read(int place) => BinaryPrimitives.ReadInt32LittleEndian(program.AsSpan(place));
        void Write(int place, int number) => BinaryPrimitives.WriteInt32LittleEndian(program.AsSpan(place), number);

        // Apple's own tool writes the same. What each number means stands in cs_blobs.h, among the published sources of macOS.
        byte[] Describe()
        {
            const int version = 0x20400, adHoc = 2, headLength = 88, sha256 = 2, pageBits = 12, mainProgram = 1, firstPart = 36;
            byte[] name = [.. "corvel.brenmoor\0"u8];
            var (noRequirements, noCertificate) = (Block(0xfade0c01, Numbers(0)), Block(0xfade0b01, []));
            // macOS counts the first three backwards from the program's first page.
            byte[][] hashed = [list, noRequirements, info, .. program[..end].Chunk(1 << pageBits)];
            var directory = Block(0xfade0c02,
            [
                .. Numbers(version, adHoc, headLength + name.Length + 3 * SHA256.HashSizeInBytes, headLength, 3, hashed.Length - 3, end),
                SHA256.HashSizeInBytes, sha256, 0, pageBits,
                .. Numbers(0, 0, 0, 0, 0, 0, 0, 0, 0, Read(code + length), 0, mainProgram),
                .. name, .. hashed.SelectMany(SHA256.HashData),
            ]);
            // How many parts follow, then the kind and the place of each.
            return Block(0xfade0cc0,
            [
                .. Numbers(3, 0, firstPart, 2, firstPart + directory.Length, 0x10000, firstPart + directory.Length + noRequirements.Length),
                .. directory, .. noRequirements, .. noCertificate,
            ]);
        }
    }

    static byte[] Block(uint kind, byte[] data) => [.. Numbers((int)kind, data.Length + 8), .. data];

    static byte[] Numbers(params int[] numbers) => [.. numbers.SelectMany(number => BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(number)))];
}
