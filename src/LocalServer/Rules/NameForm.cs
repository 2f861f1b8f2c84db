using System.Text;

namespace Keepfall.LocalServer;

/// <summary>What the eye keeps of a name. Two names of one form can be taken for each other.</summary>
public static class NameForm
{
    /// <summary>Each group looks like its first character, in capitals.</summary>
    static readonly string[] lookAlikes =
    [
        "AАΑ", "BВΒ", "CС", "EЕΕ", "HНΗ", "I1LІΙӀ", "JЈ", "KКΚ", "MМΜ", "NΝ", "O0ОΟ", "PРΡ", "SЅ", "TТΤ", "XХΧ", "YУҮΥ", "ZΖ",
        "一ー", "二ニ", "八ハ", "力カ", "卜ト", "口ロ囗", "工エ", "夕タ", "土士", "己已巳", "日曰", "未末", "系糸", "统統",
    ];

    static readonly Dictionary<char, char> shown = lookAlikes.SelectMany(static group => group.Select(letter => KeyValuePair.Create(letter, group[0])))
        .ToDictionary();

    /// <summary>Letters and digits alone: no spaces, signs or accents, no difference between cases, widths and alphabets that look alike.</summary>
    public static string Of(string name)
    {
        var form = new StringBuilder();
        foreach (var letter in name.Normalize(NormalizationForm.FormKD).ToUpperInvariant())
            if (char.IsLetterOrDigit(letter) || char.IsSurrogate(letter)) form.Append(shown.GetValueOrDefault(letter, letter));
        return form.ToString();
    }
}
