namespace Keepfall.Game;

/// <summary>A row of the studio's lists. Templates bind the fields that they have.</summary>
public sealed class SampleRow : TempBase
{
    public Label? number, title, value;
    public Image? icon, badge;

    public override void Load(object obj)
    {
        var record = (SampleRecord)obj;
        number?.Text = record.Number.ToString();
        title?.Text = record.Title;
        value?.Text = record.Value.ToString();
        icon?.Sprite = record.Icon;
        badge?.Sprite = ZResTool.GetRankTag(record.Number);
    }
}
