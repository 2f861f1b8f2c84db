/*
 * Fills a list row with a text's number, its enum name and the wording that Language.Get returns.
 */
namespace Keepfall.Game;

public sealed class LanguageSampleRow : TempBase
{
    public Label number = null!, title = null!, text = null!;

    public override void Load(object obj)
    {
        var id = (LanguageValueType)obj;
        number.Text = ((int)id).ToString();
        title.Text = id.ToString();
        text.Text = Language.Get(id);
    }
}
