/*
 * Shows one LanguageValueType, which Load gets as a boxed object, by its number, name and text.
 */
namespace Keepfall.Game;

public sealed class LanguageSampleRow : TempBase
{
    public Label number = null!, title = null!, text = null!;

    public override void Load(object obj)
    {
        var id = (LanguageValueType)obj;
        (number.Text, title.Text, text.Text) = (((int)id).ToString(), id.ToString(), Language.Get(id));
    }
}
