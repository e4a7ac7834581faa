/*
 * Checks that a device's locale joins a language and a country, using a device with a given
 * culture: fa gains IR, while su, which has no country, becomes en_US.
 */
using System.Globalization;
using NUnit.Framework;
using Quillmere.Devices;

namespace Quillmere.Tests.Devices;

public class DeviceTests
{
    [TestCase("fa-IR", "fa_IR")]
    [TestCase("fa", "fa_IR")]
    [TestCase("su", "en_US", Description = "a language that the system places in no country")]
    public void TheLocaleIsAlwaysALanguageAndACountry(string language, string locale) =>
        Assert.That(new Machine(language).Locale, Is.EqualTo(locale));

    private sealed class Machine(string language) : Device
    {
        protected override CultureInfo Culture => CultureInfo.GetCultureInfo(language);
    }
}
