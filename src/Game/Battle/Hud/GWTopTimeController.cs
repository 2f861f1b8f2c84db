using System.Globalization;

namespace Keepfall.Game;

/// <summary>The fight's clock.</summary>
public sealed class GWTopTimeController : Component
{
    public Text topTime_Num1 = null!;
    public Text topTime_Num2 = null!;
    public Text topTime_Num3 = null!;
    public Text tipLabel = null!;

    /// <param name="t">Whole seconds. From eleven minutes on, only the last digit of the minutes is shown.</param>
    public void ShowTime(int t)
    {
        topTime_Num1.Text = Digits(t < 660 ? t / 60 : t / 60 % 10);
        topTime_Num2.Text = Digits(t % 60 / 10);
        topTime_Num3.Text = Digits(t % 10);

        static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    public void SetTipContext(string text, Color color) => (tipLabel.Text, tipLabel.Color) = (text, color);
}
