namespace Keepfall.LocalServer;

/// <summary>The picture notices: a player gets them once a day, from his second day on.</summary>
[SavedAs("picture-notices")]
public sealed class PictureNotices : PlayerRecord
{
    const string Folder = "pictures", LetterFolder = "letters";

    public DateOnly Shown { get; private set; }

    /// <summary>The PNG file of a notice or of a letter's picture, or null.</summary>
    public static ReadOnlyMemory<byte>? Find(string bundles, string name)
    {
        using var pictures = Open(bundles);
        return (pictures?.Load<DataFile>(Folder, name) ?? pictures?.Load<DataFile>(LetterFolder, name))?.Bytes;
    }

    /// <summary>The names of those that are still to be shown today.</summary>
    public string[] Take()
    {
        if (Shown == Player.Today) return [];
        Shown = Player.Today;
        using var pictures = Open(Player.Realm.Server.Options.Bundles);
        return [.. pictures?.Names(Folder) ?? []];
    }

    protected override void Begin() => Shown = Player.Today;

    static AssetBundle? Open(string bundles) => Path.Combine(bundles, "notices") is var path && File.Exists(path) ? new(path) : null;
}
