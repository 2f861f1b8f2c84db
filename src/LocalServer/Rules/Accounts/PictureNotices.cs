namespace Keepfall.LocalServer;

/// <summary>The picture notices: a player gets each once, from his second day on.</summary>
[SavedAs("picture-notices")]
public sealed class PictureNotices : PlayerRecord
{
    const string Folder = "pictures", LetterFolder = "letters";

    /// <summary>The day on which there were notices last; at first that of the account.</summary>
    public DateOnly Shown { get; private set; }

    /// <summary>The names of those that he has had.</summary>
    public SortedSet<string> Seen { get; } = [];

    /// <summary>The PNG file of a notice or of a letter's picture, or null.</summary>
    public static ReadOnlyMemory<byte>? Find(string bundles, string name)
    {
        using var pictures = Open(bundles);
        return (pictures?.Load<DataFile>(Folder, name) ?? pictures?.Load<DataFile>(LetterFolder, name))?.Bytes;
    }

    /// <summary>The names of those that are new to him. The client shows none to beginners, so they keep theirs.</summary>
    public string[] Take()
    {
        if (Shown == Player.Today || Player.Get<Standing>().BestPoints < GameNoticeListDialog.LeastPoints) return [];
        Shown = Player.Today;
        using var pictures = Open(Player.Realm.Server.Options.Bundles);
        return [.. (pictures?.Names(Folder) ?? []).Where(Seen.Add)];
    }

    protected override void Begin() => Shown = Player.Today;

    static AssetBundle? Open(string bundles)
    {
        var path = Path.Combine(bundles, "notices");
        return File.Exists(path) ? new(path) : null;
    }
}
