using System.Globalization;

namespace Keepfall.Game;

/// <summary>The emojis of the chat, and the panel to choose one from. A message that is one holds the marker and the emoji's index.</summary>
public sealed class ChooseEmojiPanel : Component
{
    const string Marker = "01101000100010001100010101100000nn";

    public static readonly string[] EMOJI_NAME_LIST =
    [
        "八尺_大哭", "八尺_大笑", "八尺_生气", "大壮-可怜", "大壮-大笑", "大壮生气", "大壮酷", "女弓_晕+星星",
        "女弓_高兴", "牙_倒霉", "牙_嘚瑟", "牙_生气", "骷髅_大笑", "鳐_坏笑", "鳐_挠头", "鳐_泪奔",
    ];

    public SceneObject emojiParent = null!;
    public Template emojiBtObj = null!;

    /// <summary>Gets the message that stands for the chosen emoji.</summary>
    public event QelEvent<string>? Chosen;

    public static string GetEmojiSpliceTip() => Marker;

    /// <summary>The emoji that a whole text stands for, or null.</summary>
    public static string? EmojiOf(string text) =>
        text.StartsWith(Marker, StringComparison.Ordinal) && int.TryParse(text.AsSpan(Marker.Length), NumberStyles.None, null, out var index)
        && text == Marker + index ? EMOJI_NAME_LIST.ElementAtOrDefault(index) : null;

    /// <summary>The sprite of a message that holds the marker, whatever else it says; null for a text.</summary>
    public static string? SpriteNameOf(string message)
    {
        if (!message.Contains(Marker, StringComparison.Ordinal)) return null;
        var code = message.Replace(Marker, "");
        return (int.TryParse(code, out var index) ? EMOJI_NAME_LIST.ElementAtOrDefault(index) : null) ?? code;
    }

    /// <summary>A message for places that show no pictures: an emoji becomes its name in brackets.</summary>
    public static string AsText(string message) => SpriteNameOf(message) is { } emoji ? $"[{emoji}]" : message;

    public void Open()
    {
        ZSoundTool.PlaySound("Panel_Open");
        Object.Active = true;
    }

    public void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Active = false;
    }

    protected override void OnWake()
    {
        foreach (var (index, name) in EMOJI_NAME_LIST.Index())
        {
            var button = emojiBtObj.Create(emojiParent);
            button.Name = "emoji" + index;
            button.FindBelow<Image>(inactiveToo: true)!.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.chatemoji, name);
            button.Get<Button>()!.Clicked += () =>
            {
                Close();
                Chosen?.Invoke(Marker + index);
            };
        }
    }
}
