using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Keepfall.Game;

/// <summary>
/// A rich text for what servers write, with links and pictures of its own: <c>&lt;a href=https://...&gt;here&lt;/a&gt;</c>,
/// <c>&lt;image=toolicon.120601 height=40/&gt;</c> out of the atlases, <c>&lt;image=url:https://... width=600/&gt;</c> from the web.
/// No picture gets wider than the text, and only links take touches.
/// </summary>
public partial class HyperlinkText : RichText, IPointerClick
{
    const int MostPictures = 100;

    readonly List<Sprite?> pictures = [];

    /// <summary>Web pictures by URL; null while loading or after a failure.</summary>
    readonly Dictionary<string, Sprite?> fromWeb = [];
    Color? colorAround;
    float width;
    int arrived;

    /// <summary>Takes the size that the text needs, but for what is solid.</summary>
    public bool AutoSize, solidVertical, solidHorizontal;

    /// <summary>Pictures of its own, found before those of the atlases.</summary>
    public SpriteAsset[] spriteAssets = [];

    public HyperlinkText() => Touchable = true;

    /// <summary>Raised with the target of a clicked link.</summary>
    public event Action<string>? onHrefClick;

    /// <summary>Loads the pictures of URLs in the web's place.</summary>
    public event Func<string, SpriteReader>? OnLoadSpriteReader;

    /// <summary>Raised when the picture of a URL has come, or with null when it can't be had.</summary>
    public event Action<string, Sprite?>? LoadImageOverAction;

    public float preferredWidth => PreferredSize.X;

    public float preferredHeight => PreferredSize.Y;

    /// <summary>The colour of links; null keeps the colour of the surrounding text.</summary>
    public Color? DefaultHrefColor
    {
        get;
        set => Change(ref field, value);
    } = Color.Parse("#1c57ab");

    public override bool Touches(Vector2 point) => LinkAt(point) is not null;

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Camera?.ScreenToLocal(Rect, e.Position, out var point) == true && LinkAt(point) is { } target) OnHrefClick(target);
    }

    protected virtual void OnHrefClick(string target)
    {
        Log.Info("超链接信息：" + target);
        onHrefClick?.Invoke(target);
    }

    protected override void OnLateFrame()
    {
        if (AutoSize) Rect.SetSize(solidHorizontal ? Rect.Size.X : preferredWidth, solidVertical ? Rect.Size.Y : preferredHeight);
        if (pictures.Count > 0) Change(ref width, Rect.Size.X);
    }

    protected override void Read(string from, TextStyle style, StyledText into)
    {
        pictures.Clear();
        base.Read(from, style, into);
    }

    protected override bool ReadTag(ReadOnlySpan<char> tag, ReadOnlySpan<char> rest, ref TextStyle style, StyledText into)
    {
        if (tag is "/a" && style.Link is not null)
        {
            style = style with { Link = null, Color = colorAround };
            return true;
        }
        if (tag.StartsWith("a href=") && rest.Contains("</a>", StringComparison.Ordinal))
        {
            if (style.Link is null) colorAround = style.Color;
            style = style with { Link = tag[7..].Trim("\"' ").ToString(), Color = DefaultHrefColor ?? style.Color };
            return true;
        }
        if (!tag.StartsWith("image=") || pictures.Count == MostPictures || PictureTag().Match(tag.ToString()) is not { Success: true } picture) return false;
        AddPicture(Find(picture.Groups["name"].Value), Number(picture.Groups["width"]), Number(picture.Groups["height"]), style, into);
        return true;
    }

    protected override Sprite? SpriteOf(int index) => index < Sprites.Length ? base.SpriteOf(index) : pictures[index - Sprites.Length];

    string? LinkAt(Vector2 point) => CharacterAt(point) is var at and >= 0 ? Styled.Style(Styled.Items[at].Style).Link : null;

    /// <summary>A width or height of 0 follows from the picture's aspect ratio.</summary>
    void AddPicture(Sprite? picture, float wide, float high, in TextStyle style, StyledText into)
    {
        var own = picture?.Size ?? new(wide, high);
        if (wide == 0 && high == 0) (wide, high) = (own.X, own.Y);
        else if (wide == 0) wide = high * own.X / own.Y;
        else if (high == 0) high = wide * own.Y / own.X;
        if (!(wide > 0 && high > 0))
        {
            into.Add(" ", style);
            return;
        }
        var most = new Vector2(Rect.Size.X > 0 ? Rect.Size.X : Screen.Reference.X, Screen.Reference.Y);
        var scale = MathF.Min(1, MathF.Min(most.X / wide, most.Y / high));
        into.AddGap(wide * scale, style with { Size = high * scale / StyledText.SpriteHeight }, Sprites.Length + pictures.Count);
        pictures.Add(picture);
    }

    Sprite? Find(string name)
    {
        if (name.StartsWith("url:", StringComparison.Ordinal)) return FromWeb(name[4..]);
        if (name.Split('.') is not [var sheet, var id]) return null;
        var own = spriteAssets.Where(asset => asset.name == sheet).SelectMany(asset => asset.listSpriteAssetInfor)
            .FirstOrDefault(picture => picture.ID.ToString(CultureInfo.InvariantCulture) == id);
        return own?.sprite ?? Assets.Load<Sprite>("imageatlas", sheet, id, canNull: true);
    }

    Sprite? FromWeb(string url)
    {
        if (fromWeb.TryGetValue(url, out var known)) return known;
        fromWeb[url] = null;
        if (OnLoadSpriteReader?.Invoke(url) is { } reader)
        {
            Read(url, reader).LetRun(this);
            return fromWeb[url];
        }
        ZResTool.GetSpriteByURL(url, checkOldMD5: false).OnComplate += (code, data) => Arrive(url, code == 0 ? (Sprite?)data : null);
        return null;
    }

    async ValueTask Read(string url, SpriteReader reader)
    {
        await reader.Over();
        Arrive(url, reader.Sprite);
    }

    void Arrive(string url, Sprite? sprite)
    {
        if (!this.IsLive()) return;
        fromWeb[url] = sprite;
        if (sprite is not null) Change(ref arrived, arrived + 1);
        LoadImageOverAction?.Invoke(url, sprite);
    }

    static float Number(Group group) => group.Success ? float.Parse(group.ValueSpan, CultureInfo.InvariantCulture) : 0;

    [GeneratedRegex(@"^image=(?<name>\S+?)\s*(width\s*=\s*(?<width>\d{1,5}))?\s*(height\s*=\s*(?<height>\d{1,5}))?\s*/$")]
    private static partial Regex PictureTag();
}
